#include "LocalServer.h"

#include "Accounts.h"
#include "Configuration.h"
#include "Database.h"
#include "Idempotency.h"
#include "OldAccounts.h"
#include "Pages.h"
#include "api/Bans.h"
#include "api/RealTime.h"
#include "edge/EdgeRoomServer.h"
#include "platform/records/AnyJson.h"
#include "rooms/HokmRoom.h"

#include <QDir>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr qsizetype MaxBodySize = 4 << 20;
constexpr qsizetype MaxRequests = 10'000; // operations remembered for TakeRequested()

QString PathOf(const QHttpServerRequest &httpRequest)
{
    return httpRequest.url().path().mid(1); // it may be empty
}

Request Read(const QHttpServerRequest &httpRequest)
{
    Request request{ .token = QString::fromUtf8(httpRequest.value("x-access-token")),
                     .address = httpRequest.remoteAddress().toString() };
    for (const auto &[name, value] : httpRequest.query().queryItems(QUrl::FullyDecoded))
        request.values[name] = value;
    const auto body = AnyJson(QString::fromUtf8(httpRequest.body()));
    if (body.is_object()) {
        for (const auto &[name, value] : body.items())
            request.values[QString::fromStdString(name)] = TextOf(value);
    }
    return request;
}

QHttpServerResponse Json(int status, const QByteArray &body)
{
    return { "application/json", body, QHttpServerResponse::StatusCode(status) };
}

QHttpServerResponse ToHttp(const Response &answer)
{
    return Json(answer.status, ToJson(answer.envelope).toUtf8());
}

// Everything that a request writes is committed before the answer is sent, or rolled back if it fails.
QHttpServerResponse RunInTransaction(const QString &operation,
                                     const std::function<QHttpServerResponse()> &job)
{
    try {
        std::optional<QHttpServerResponse> answer;
        Database::AllOrNothing([&] { answer.emplace(job()); });
        return std::move(*answer);
    } catch (const Refusal &refusal) {
        return ToHttp(refusal);
    } catch (const nlohmann::json::exception &problem) { // a value has the wrong type
        return ToHttp(Refusal(400, QString::fromUtf8(problem.what())));
    } catch (const RecordError &problem) {
        return ToHttp(Refusal(400, QString::fromUtf8(problem.what())));
    } catch (const std::exception &failure) {
        qWarning("%s: %s", qPrintable(operation), failure.what());
        return ToHttp(Refusal(500, u"failed"_s));
    }
}

}

LocalServer::LocalServer(const QString &folder) : listener(new FaultyListener)
{
    listener->setParent(&http);
    QDir().mkpath(folder);
    Database::Open(QDir(folder).filePath(u"server.sqlite"_s));
    ImportOldAccounts(folder);
    for (const auto &[operation, path] : Configuration::Links())
        operations.emplace(path, operation);
    http.route(u"<arg>"_s,
               [this](const QUrl &, const QHttpServerRequest &httpRequest) { return Respond(httpRequest); });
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

void LocalServer::Fail(const QString &operation, Fault how)
{
    plannedFaults[operation].push_back({ .fault = how });
}

void LocalServer::RespondWith(const QString &operation, int status, const QByteArray &body)
{
    plannedFaults[operation].push_back({ .status = status, .body = body });
}

void LocalServer::ReleaseStalled()
{
    for (const auto &socket : std::exchange(stalled, {})) {
        if (socket)
            socket->Release();
    }
}

QStringList LocalServer::TakeRequested()
{
    return std::exchange(requested, {});
}

// A path can stand for two operations: one for GET, and one for POST.
QString LocalServer::OperationOf(const QHttpServerRequest &httpRequest) const
{
    const bool gets = httpRequest.method() == QHttpServerRequest::Method::Get;
    const auto [first, last] = operations.equal_range(PathOf(httpRequest));
    for (auto found = first; found != last; ++found) {
        if (std::next(first) == last || found->second.startsWith(u"get"_s) == gets)
            return found->second;
    }
    return {};
}

QHttpServerResponse LocalServer::Respond(const QHttpServerRequest &httpRequest)
{
    const Pages::Page *page = Pages::At(PathOf(httpRequest));
    const QString operation = page ? QString::fromLatin1(page->name) : OperationOf(httpRequest);
    requested += operation;
    if (requested.size() > MaxRequests)
        requested.removeFirst();
    PlannedFault planned;
    if (auto &coming = plannedFaults[operation]; !coming.empty()) {
        planned = coming.front();
        coming.pop_front();
    }
    QHttpServerResponse answer =
        planned.status ? Json(planned.status, planned.body) : RunInTransaction(operation, [&] {
            return page ? page->job(httpRequest) : RunOperation(operation, httpRequest);
        });
    if (FaultySocket *socket = FaultySocket::current) {
        socket->LoseResponse(planned.fault);
        if (planned.fault == Fault::Stall)
            stalled.emplace_back(socket);
    }
    return answer;
}

QHttpServerResponse LocalServer::RunOperation(const QString &operation, const QHttpServerRequest &httpRequest)
{
    if (operation.isEmpty())
        return Json(404, "{}");
    if (httpRequest.body().size() > MaxBodySize)
        return Json(413, "{}");
    lastRequest = Read(httpRequest);
    QByteArray key = httpRequest.value("Idempotency-Key");
    QString player = u""_s;
    if (!key.isEmpty()) { // keys belong to the player, and hold in his next session too
        if (const auto known = Accounts::WithToken(lastRequest.token))
            player = known->id;
        const QString caller = player.isEmpty() ? lastRequest.token : player;
        key = operation.toUtf8() + ' ' + caller.toUtf8() + ' ' + key;
        lastRequest.key = key;
    }
    return ToHttp(Once(key, player, [&] { return Operations::Do(operation, lastRequest); }));
}
