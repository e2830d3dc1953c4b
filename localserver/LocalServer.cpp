#include "LocalServer.h"

#include "Accounts.h"
#include "Configuration.h"
#include "Database.h"
#include "OldAccounts.h"
#include "Pages.h"
#include "Repeats.h"
#include "api/Bans.h"
#include "api/RealTime.h"
#include "edge/EdgeRoomServer.h"
#include "platform/records/AnyJson.h"
#include "rooms/HokmRoom.h"

#include <QDir>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr qsizetype LargestBody = 4 << 20;
constexpr qsizetype MostAsked = 10'000; // operations remembered for TakeAsked()

QString PathOf(const QHttpServerRequest &request)
{
    return request.url().path().mid(1); // it may be empty
}

Question Read(const QHttpServerRequest &request)
{
    Question question{ .token = QString::fromUtf8(request.value("x-access-token")),
                       .address = request.remoteAddress().toString() };
    for (const auto &[name, value] : request.query().queryItems(QUrl::FullyDecoded))
        question.values[name] = value;
    const auto body = AnyJson(QString::fromUtf8(request.body()));
    if (body.is_object()) {
        for (const auto &[name, value] : body.items())
            question.values[QString::fromStdString(name)] = TextOf(value);
    }
    return question;
}

QHttpServerResponse Json(int status, const QByteArray &body)
{
    return { "application/json", body, QHttpServerResponse::StatusCode(status) };
}

QHttpServerResponse Said(const Answer &answer)
{
    return Json(answer.status, ToJson(answer.envelope).toUtf8());
}

// Everything that a request writes is committed before the answer is sent, or rolled back if it fails.
QHttpServerResponse Done(const QString &operation, const std::function<QHttpServerResponse()> &job)
{
    try {
        std::optional<QHttpServerResponse> answer;
        Database::AllOrNothing([&] { answer.emplace(job()); });
        return std::move(*answer);
    } catch (const Refusal &refusal) {
        return Said(refusal);
    } catch (const nlohmann::json::exception &problem) { // a value has the wrong type
        return Said(Refusal(400, QString::fromUtf8(problem.what())));
    } catch (const RecordError &problem) {
        return Said(Refusal(400, QString::fromUtf8(problem.what())));
    } catch (const std::exception &failure) {
        qWarning("%s: %s", qPrintable(operation), failure.what());
        return Said(Refusal(500, u"failed"_s));
    }
}

}

LocalServer::LocalServer(const QString &folder) : listener(new TroubledListener)
{
    listener->setParent(&http);
    QDir().mkpath(folder);
    Database::Open(QDir(folder).filePath(u"server.sqlite"_s));
    TakeOldAccounts(folder);
    for (const auto &[operation, path] : Configuration::Links())
        operations.emplace(path, operation);
    http.route(u"<arg>"_s,
               [this](const QUrl &, const QHttpServerRequest &request) { return Respond(request); });
}

LocalServer::~LocalServer()
{
    RealTime::CloseAll();
    Database::Close();
}

bool LocalServer::Listen(quint16 port, const QHostAddress &address)
{
    if (!listener->listen(address, port))
        return false;
    http.bind(listener);
    return true;
}

QString LocalServer::Address() const
{
    return u"http://%1:%2"_s.arg(listener->serverAddress().toString()).arg(listener->serverPort());
}

void LocalServer::SetEdge(EdgeRoomServer *server)
{
    RealTime::rooms = server;
    if (!server)
        return;
    HokmRoom::ServeIn(server->Rooms);
    server->Rooms.MayPlay = [](const QString &player) { return !Restriction::Of(player).IsFromRooms(); };
}

void LocalServer::Lose(const QString &operation, Trouble how)
{
    mishaps[operation].push_back({ .trouble = how });
}

void LocalServer::Say(const QString &operation, int status, const QByteArray &body)
{
    mishaps[operation].push_back({ .status = status, .body = body });
}

void LocalServer::LetStalledGo()
{
    for (const auto &socket : std::exchange(stalled, {})) {
        if (socket)
            socket->LetGo();
    }
}

QStringList LocalServer::TakeAsked()
{
    return std::exchange(asked, {});
}

// A path can stand for two operations: one for GET, and one for POST.
QString LocalServer::OperationOf(const QHttpServerRequest &request) const
{
    const bool gets = request.method() == QHttpServerRequest::Method::Get;
    const auto [first, last] = operations.equal_range(PathOf(request));
    for (auto found = first; found != last; ++found) {
        if (std::next(first) == last || found->second.startsWith(u"get"_s) == gets)
            return found->second;
    }
    return {};
}

QHttpServerResponse LocalServer::Respond(const QHttpServerRequest &request)
{
    const Pages::Page *page = Pages::At(PathOf(request));
    const QString operation = page ? QString::fromLatin1(page->name) : OperationOf(request);
    asked += operation;
    if (asked.size() > MostAsked)
        asked.removeFirst();
    Mishap mishap;
    if (auto &coming = mishaps[operation]; !coming.empty()) {
        mishap = coming.front();
        coming.pop_front();
    }
    QHttpServerResponse answer =
        mishap.status ? Json(mishap.status, mishap.body)
                      : Done(operation, [&] { return page ? page->job(request) : Work(operation, request); });
    if (TroubledSocket *socket = TroubledSocket::current) {
        socket->LoseAnswer(mishap.trouble);
        if (mishap.trouble == Trouble::Stall)
            stalled.emplace_back(socket);
    }
    return answer;
}

QHttpServerResponse LocalServer::Work(const QString &operation, const QHttpServerRequest &request)
{
    if (operation.isEmpty())
        return Json(404, "{}");
    if (request.body().size() > LargestBody)
        return Json(413, "{}");
    lastQuestion = Read(request);
    QByteArray key = request.value("Idempotency-Key");
    QString player = u""_s;
    if (!key.isEmpty()) { // keys belong to the player, and hold in his next session too
        if (const auto known = Accounts::WithToken(lastQuestion.token))
            player = known->id;
        const QString asker = player.isEmpty() ? lastQuestion.token : player;
        key = operation.toUtf8() + ' ' + asker.toUtf8() + ' ' + key;
        lastQuestion.key = key;
    }
    return Said(Once(key, player, [&] { return Operations::Do(operation, lastQuestion); }));
}
