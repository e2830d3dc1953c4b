#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Pages.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <QUrlQuery>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr qsizetype MaxFileSize = 2'097'151, MaxAboutLength = 4000; // the file's description
constexpr int MaxFiles = 300;                                       // per player; the oldest is deleted first
constexpr qint64 MaxLifetime = 365 * Day, MaxLinkLifetime = 7 * Day;

const Tables tables("files",
                    { "CREATE TABLE file_clients (token TEXT PRIMARY KEY,"
                      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, until INTEGER)",
                      "CREATE TABLE files (id TEXT PRIMARY KEY, bucket TEXT,"
                      " owner TEXT REFERENCES accounts(id) ON DELETE CASCADE, size INTEGER, ttl INTEGER,"
                      " created INTEGER, properties JSON, content BLOB)",
                      "CREATE TABLE file_links (secret TEXT PRIMARY KEY,"
                      " file TEXT REFERENCES files(id) ON DELETE CASCADE, until INTEGER)",
                      "CREATE INDEX files_of_owner ON files (owner, created)",
                      "CREATE INDEX files_by_end ON files (created + ttl)",
                      "CREATE INDEX links_of_file ON file_links (file)",
                      "CREATE INDEX links_by_end ON file_links (until)",
                      "CREATE INDEX clients_by_end ON file_clients (until)" });

struct StoredFile {
    QString id, bucket, owner;
    qint64 size = 0, ttl = 0, created = 0;
    std::map<QString, QString> properties;

    void Fields(FieldList &list)
    {
        list("id", id)("bucket", bucket)("owner", owner)("size", size)("ttl", ttl)("created", created);
        list("properties", properties);
    }
};

Json Described(const StoredFile &file)
{
    Json properties = Json::object();
    for (const auto &[name, value] : file.properties)
        properties[name.toStdString()] = value.toStdString();
    return { { "_id", file.id.toStdString() },
             { "obj_id", file.id.toStdString() },
             { "obj_size", file.size },
             { "obj_bucket", file.bucket.toStdString() },
             { "uploader_client", file.owner.toStdString() },
             { "product", "tavirel" },
             { "ttl", file.ttl },
             { "properties", properties },
             { "expired_at", IsoDate(file.created + file.ttl) },
             { "created_at", IsoDate(file.created) } };
}

// Only accepts 1..most.
qint64 Span(const QString &text, qint64 most)
{
    const qint64 span = text.toLongLong();
    if (span < 1 || span > most)
        throw Refusal(400, u"ttl is invalid"_s);
    return span;
}

std::map<QString, QString> PropertiesOf(const Json &asked)
{
    std::map<QString, QString> properties;
    if (const auto found = asked.find("properties"); found != asked.end() && found->is_object()) {
        for (const auto &[name, value] : found->items())
            properties[QString::fromStdString(name)] = TextOf(value);
    }
    return properties;
}

Json ObjectIn(const QByteArray &text)
{
    Json object = AnyJson(QString::fromUtf8(text));
    if (!object.is_object())
        throw Refusal(400, u"the request is no object"_s);
    return object;
}

QByteArray FormField(const QHttpServerRequest &request, const QByteArray &name)
{
    const QByteArray type = request.value("Content-Type");
    const qsizetype at = type.indexOf("boundary=");
    const QByteArray edge = "\r\n--" + type.mid(at + 9).replace('"', "");
    const QByteArray body = "\r\n" + request.body(), wanted = "; name=\"" + name + '"';
    qsizetype start = at < 0 ? -1 : body.indexOf(edge);
    while (start >= 0) {
        start += edge.size();
        const qsizetype end = body.indexOf(edge, start);
        if (end < 0)
            break;
        const QByteArrayView part = QByteArrayView(body).sliced(start, end - start);
        const qsizetype head = part.indexOf("\r\n\r\n");
        if (head >= 0 && part.first(head).contains(wanted))
            return part.sliced(head + 4).toByteArray();
        start = end;
    }
    throw Refusal(400, u"%1 is missing"_s.arg(QLatin1StringView(name)));
}

QString Client(const QHttpServerRequest &request)
{
    const auto player = Database::One<QString>(
        "SELECT player FROM file_clients WHERE token = ? AND until > ?",
        Accounts::Fingerprint(QString::fromUtf8(request.value("x-access-token"))), Now());
    if (!player)
        throw Refusal(401, u"unknown client"_s);
    return *player;
}

StoredFile FileWith(const QString &id)
{
    const auto file = Database::One<StoredFile>("SELECT id, bucket, owner, size, ttl, created, properties"
                                                " FROM files WHERE id = ? AND created + ttl > ?",
                                                id, Now());
    if (!file)
        throw Refusal(404, u"no such object"_s);
    return *file;
}

QString Asked(const QHttpServerRequest &request, const QString &name)
{
    return request.query().queryItemValue(name, QUrl::FullyDecoded);
}

// Only the device that owns the account may store files for it.
Json Register(const QHttpServerRequest &request)
{
    const Json asked = ObjectIn(request.body());
    const Json settings = Configuration::Table(u"VexaNetworkFileStorageSettings"_s);
    const auto account = Accounts::WithDevice(TextOf(asked, "device_id"));
    if (QString::fromUtf8(request.value("x-access-token")) != TextOf(settings, "clientToken") || !account ||
        account->id != TextOf(asked, "client_id"))
        throw Refusal(401, u"unknown client"_s);
    const qint64 days = Span(TextOf(asked, "expired_at"), MaxLifetime / Day);
    const QString token = Accounts::NewSecret();
    Database::Run("DELETE FROM file_clients WHERE until <= ?", Now());
    Database::Run("INSERT INTO file_clients VALUES (?, ?, ?)", Accounts::Fingerprint(token), account->id,
                  Now() + days * Day);
    return token.toStdString();
}

Json Store(const QHttpServerRequest &request)
{
    const QString owner = Client(request);
    const QByteArray about = FormField(request, "requestBody"), content = FormField(request, "filePayload");
    if (content.size() > MaxFileSize || about.size() > MaxAboutLength)
        throw Refusal(413, u"the object is too large"_s);
    const Json asked = ObjectIn(about);
    const StoredFile file{ .id = Accounts::NewSecret(),
                           .bucket = TextOf(asked, "bucket_name"),
                           .owner = owner,
                           .size = content.size(),
                           .ttl = Span(TextOf(asked, "ttl"), MaxLifetime),
                           .created = Now(),
                           .properties = PropertiesOf(asked) };
    if (file.bucket.isEmpty())
        throw Refusal(400, u"bucket_name is missing"_s);
    Database::Run("DELETE FROM files WHERE created + ttl <= ?", Now());
    Database::Run("INSERT INTO files VALUES (?, ?, ?, ?, ?, ?, ?, ?)", file.id, file.bucket, file.owner,
                  file.size, file.ttl, file.created, file.properties, content);
    Database::Run("DELETE FROM files WHERE owner = ? AND id NOT IN"
                  " (SELECT id FROM files WHERE owner = ? ORDER BY created DESC, rowid DESC LIMIT ?)",
                  owner, owner, MaxFiles);
    return Described(file);
}

Json Info(const QHttpServerRequest &request)
{
    Client(request);
    return Described(FileWith(Asked(request, u"id"_s)));
}

Json Link(const QHttpServerRequest &request)
{
    Client(request);
    const StoredFile file = FileWith(Asked(request, u"id"_s));
    if (file.bucket != Asked(request, u"bucketName"_s))
        throw Refusal(404, u"no such object"_s);
    const qint64 ttl = Span(Asked(request, u"ttl"_s), MaxLinkLifetime);
    const QString secret = Accounts::NewSecret();
    Database::Run("DELETE FROM file_links WHERE until <= ?", Now());
    Database::Run("INSERT INTO file_links VALUES (?, ?, ?)", Accounts::Fingerprint(secret), file.id,
                  Now() + ttl);
    const QString url = u"http://%1/v1/file/%2"_s.arg(Pages::HostOf(request), secret);
    return { { "id", file.id.toStdString() },
             { "size", file.size },
             { "bucket_name", file.bucket.toStdString() },
             { "uploader_client", file.owner.toStdString() },
             { "url", url.toStdString() },
             { "ttl", ttl } };
}

// Lists only the player's own files. Those of others can be fetched by an id that was shared.
Json Find(const QHttpServerRequest &request)
{
    const QString owner = Client(request);
    const Json asked = ObjectIn(request.body());
    const auto wanted = PropertiesOf(asked);
    qint64 skip = TextOf(asked, "skip").toLongLong(), limit = TextOf(asked, "limit").toLongLong();
    Json found = Json::array();
    for (const auto &file : Database::All<StoredFile>(
             "SELECT id, bucket, owner, size, ttl, created, properties FROM files"
             " WHERE owner = ? AND bucket = ? AND created + ttl > ? ORDER BY created, rowid",
             owner, TextOf(asked, "bucket_name"), Now())) {
        const bool matches = std::ranges::all_of(wanted, [&](const auto &property) {
            const auto own = file.properties.find(property.first);
            return own != file.properties.end() && own->second == property.second;
        });
        if (matches && skip-- <= 0 && limit-- > 0)
            found += Described(file);
    }
    return found;
}

QHttpServerResponse Say(const Json &reply, int status)
{
    return { "application/json", QByteArray::fromStdString(reply.dump()),
             QHttpServerResponse::StatusCode(status) };
}

template <Json (*job)(const QHttpServerRequest &)>
QHttpServerResponse Reply(const QHttpServerRequest &request)
{
    try {
        const Json result = job(request);
        return Say(
            { { "status", true }, { "data", { { "result", result }, { "server_time", Now() * 1000 } } } },
            200);
    } catch (const Refusal &refusal) {
        return Say({ { "status", false }, { "message", refusal.what() } }, refusal.status);
    }
}

QHttpServerResponse Content(const QHttpServerRequest &request)
{
    const auto content = Database::One<QByteArray>(
        "SELECT content FROM files JOIN file_links ON file = id"
        " WHERE secret = ? AND until > ? AND created + ttl > ?",
        Accounts::Fingerprint(request.url().path().section(u'/', -1)), Now(), Now());
    if (!content)
        return QHttpServerResponse(QHttpServerResponse::StatusCode::NotFound);
    return { "application/octet-stream", *content };
}

const Pages pages({ { "registerForFiles", "v1/client/register", Reply<Register> },
                    { "storeFile", "v1/client/object/new", Reply<Store> },
                    { "fileInfo", "v1/client/object/info", Reply<Info> },
                    { "fileLink", "v1/client/object/get", Reply<Link> },
                    { "findFiles", "v1/client/object/find", Reply<Find> },
                    { "fileContent", "v1/file/", Content } });

}
