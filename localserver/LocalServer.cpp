#include "LocalServer.h"

#include "Configuration.h"
#include "edge/EdgeServer.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

constexpr size_t MostKeys = 1000;
const std::map<QString, QString> OwnPaths{ { u"v1/client/get"_s, u"remoteConfiguration"_s },
                                           { u"v1/realtime/get"_s, u"loadBalancer"_s },
                                           { u"v1/realtime/test/get"_s, u"loadBalancer"_s } };

QString PathOf(const QHttpServerRequest &request)
{
    return request.url().path().mid(1); // it may be empty
}

ApiQuestion Read(const QHttpServerRequest &request)
{
    ApiQuestion question{ .token = QString::fromUtf8(request.value("x-access-token")) };
    for (const auto &[name, value] : request.query().queryItems(QUrl::FullyDecoded))
        question.values[name] = value;
    const auto body = nlohmann::json::parse(request.body().toStdString(), nullptr, false);
    if (body.is_object()) {
        for (const auto &[name, value] : body.items())
            question.values[QString::fromStdString(name)] =
                QString::fromStdString(value.is_string() ? value.get<std::string>() : value.dump());
    }
    return question;
}

}

LocalServer::LocalServer(const QString &folder)
    : accounts(folder), api(accounts), listener(new TroubledListener)
{
    for (const auto &[operation, path] : Configuration::Links())
        operations.emplace(path, operation);
    http.route(u"<arg>"_s,
               [this](const QUrl &, const QHttpServerRequest &request) { return Answer(request); });
}

bool LocalServer::Listen(quint16 port)
{
    if (!listener->listen(QHostAddress::LocalHost, port))
        return false;
    http.bind(listener);
    return true;
}

QString LocalServer::Address() const
{
    return u"http://127.0.0.1:%1"_s.arg(listener->serverPort());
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

// A path can serve two operations: one that gets and one that sets.
QString LocalServer::OperationOf(const QHttpServerRequest &request) const
{
    const bool gets = request.method() == QHttpServerRequest::Method::Get;
    const auto [first, last] = operations.equal_range(PathOf(request));
    for (auto found = first; found != last; ++found) {
        if (std::next(first) == last || found->second.startsWith(u"get"_s) == gets)
            return found->second;
    }
    const auto own = OwnPaths.find(PathOf(request));
    return own == OwnPaths.end() ? QString() : own->second;
}

QHttpServerResponse LocalServer::Answer(const QHttpServerRequest &request)
{
    const QString operation = OperationOf(request);
    asked += operation;
    Mishap mishap;
    if (auto &coming = mishaps[operation]; !coming.empty()) {
        mishap = coming.front();
        coming.pop_front();
    }
    const Given answer = mishap.status ? Given{ mishap.status, mishap.body } : Work(operation, request);
    if (TroubledSocket *socket = TroubledSocket::current) {
        socket->LoseAnswer(mishap.trouble);
        if (mishap.trouble == Trouble::Stall)
            stalled.emplace_back(socket);
    }
    return { "application/json", answer.body, QHttpServerResponse::StatusCode(answer.status) };
}

LocalServer::Given LocalServer::Work(const QString &operation, const QHttpServerRequest &request)
{
    if (operation.isEmpty())
        return { 404, "{}" };
    if (operation == u"remoteConfiguration"_s)
        return { 200, Configuration::Remote(Address()) };
    if (operation == u"loadBalancer"_s)
        return FindEdge(request);

    const ApiQuestion question = lastQuestion = Read(request);
    const QByteArray key = request.value("Idempotency-Key");
    const QByteArray whose =
        key.isEmpty() ? key : operation.toUtf8() + ' ' + question.token.toUtf8() + ' ' + key;
    if (const auto known = given.find(whose); known != given.end())
        return known->second;

    const ApiAnswer answer = api.Answer(operation, question);
    const Given result{ answer.status, ToJson(answer.envelope).toUtf8() };
    if (!whose.isEmpty()) {
        given.emplace(whose, result);
        keys.push_back(whose);
        if (keys.size() > MostKeys) {
            given.erase(keys.front());
            keys.pop_front();
        }
    }
    return result;
}

LocalServer::Given LocalServer::FindEdge(const QHttpServerRequest &request)
{
    using VNRPlexoConnection::ConnectionProtocol;
    const int protocol = request.query().queryItemValue(u"protocol"_s).toInt();
    if (!edge || protocol < int(ConnectionProtocol::Tcp) || protocol > int(ConnectionProtocol::Kcp))
        return { 500, R"({"status":false,"message":"There is no such server"})" };
    const nlohmann::json data = {
        { "address", "127.0.0.1:" + std::to_string(edge->PortOf(ConnectionProtocol(protocol))) },
        { "protocol", protocol }
    };
    return { 200, QByteArray::fromStdString(nlohmann::json{ { "status", true }, { "data", data } }.dump()) };
}
