#include "RealTime.h"

#include "Bans.h"
#include "Sessions.h"
#include "localserver/Events.h"
#include "localserver/Pages.h"
#include "localserver/edge/EdgeRoomServer.h"

#include <QUrl>
#include <QUrlQuery>

#include <map>
#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using namespace Server;

using VNRPlexoConnection::ConnectionProtocol;

namespace {

struct Service {
    RealTime::Make make;
    std::unique_ptr<EdgeServer> server;
};

std::map<QString, Service> &Others()
{
    static std::map<QString, Service> others;
    return others;
}

EdgeServer *Named(const QString &name)
{
    if (name == u"realtime"_s)
        return RealTime::rooms;
    const auto found = Others().find(name);
    if (found == Others().end())
        return nullptr;
    auto &[make, server] = found->second;
    if (!server)
        server = make();
    return server.get();
}

QString AddressOf(EdgeServer &server, ConnectionProtocol protocol, const QString &host)
{
    return QUrl(u"http://"_s + host).host() + u':' + QString::number(server.PortOf(protocol));
}

// There is one server of each kind, so no load is balanced. Voices always use KCP, whatever the game asks
// for: a lost packet doesn't delay those behind it.
QHttpServerResponse Find(const QHttpServerRequest &request)
{
    const QString name = request.url().path().section(u'/', 2, 2);
    EdgeServer *server = Named(name);
    int protocol = request.query().queryItemValue("protocol").toInt();
    const bool isKnown = protocol >= int(ConnectionProtocol::Tcp) && protocol <= int(ConnectionProtocol::Kcp);
    if (!server || !isKnown)
        return { "application/json", R"({"status":false,"message":"There is no such server"})",
                 QHttpServerResponse::StatusCode::InternalServerError };
    if (name == u"voice"_s)
        protocol = int(ConnectionProtocol::Kcp);
    const QString address = AddressOf(*server, ConnectionProtocol(protocol), Pages::HostOf(request));
    const nlohmann::json data = { { "address", address.toStdString() }, { "protocol", protocol } };
    return { "application/json",
             QByteArray::fromStdString(nlohmann::json{ { "status", true }, { "data", data } }.dump()) };
}

const Pages pages({ { "loadBalancer", "v1/realtime/", Find },
                    { "loadBalancer", "v1/chat/", Find },
                    { "loadBalancer", "v1/voice/", Find } });

const Listener<PlayerRestricted> restricted([](const PlayerRestricted &now) {
    if (RealTime::rooms && Restriction::Of(now.player).IsFromRooms())
        RealTime::rooms->Kick(now.player);
});

void KickFromAll(const QString &player)
{
    if (RealTime::rooms)
        RealTime::rooms->Kick(player);
    for (const auto &[name, service] : Others()) {
        if (service.server)
            service.server->Kick(player);
    }
}

const Listener<PlayerBanned> banned([](const PlayerBanned &now) { KickFromAll(now.player); });
// The connections must end now: a deleted account can't be banned any more.
const Listener<AccountDeleted> deleted([](const AccountDeleted &now) { KickFromAll(now.player); });
}

RealTime::RealTime(const char *name, Make make)
{
    if (!Others().emplace(QLatin1StringView(name), Service{ make, nullptr }).second)
        qFatal("two features register the real-time server %s", name);
}

void RealTime::OpenAll(quint16 port)
{
    for (const auto &[name, service] : Others()) {
        Named(name)->ListenToAll(port);
        port += EdgeServer::Protocols;
    }
}

void RealTime::CloseAll()
{
    rooms = nullptr;
    for (auto &[name, service] : Others())
        service.server.reset();
}

QString RealTime::AddressOfRooms(const QString &host)
{
    return rooms ? AddressOf(*rooms, ConnectionProtocol::WebSocketSecure, host) : QString();
}

QString RealTime::AddressOfVoices(const QString &host)
{
    EdgeServer *server = rooms ? Named(u"voice"_s) : nullptr;
    return server ? AddressOf(*server, ConnectionProtocol::Enet, host) : QString();
}

int RealTime::PeopleAt(const QString &name)
{
    const auto found = Others().find(name);
    const EdgeServer *server = found == Others().end() ? nullptr : found->second.server.get();
    if (name == u"realtime"_s)
        server = rooms;
    return server ? server->PeopleCount() : 0;
}
