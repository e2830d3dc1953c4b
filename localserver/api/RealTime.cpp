#include "RealTime.h"

#include "Bans.h"
#include "localserver/Events.h"
#include "localserver/Pages.h"
#include "localserver/edge/EdgeServer.h"

#include <QUrl>
#include <QUrlQuery>

#include <nlohmann/json.hpp>

using namespace Server;

using VNRPlexoConnection::ConnectionProtocol;

namespace {

// The load balancer sends everybody to the same one.
QHttpServerResponse Find(const QHttpServerRequest &request)
{
    const int protocol = request.query().queryItemValue("protocol").toInt();
    const bool isKnown = protocol >= int(ConnectionProtocol::Tcp) && protocol <= int(ConnectionProtocol::Kcp);
    if (!RealTime::server || !isKnown)
        return { "application/json", R"({"status":false,"message":"There is no such server"})",
                 QHttpServerResponse::StatusCode::InternalServerError };
    const std::string host = QUrl("http://" + Pages::HostOf(request)).host().toStdString();
    const quint16 port = RealTime::server->PortOf(ConnectionProtocol(protocol));
    const nlohmann::json data = { { "address", host + ":" + std::to_string(port) },
                                  { "protocol", protocol } };
    return { "application/json",
             QByteArray::fromStdString(nlohmann::json{ { "status", true }, { "data", data } }.dump()) };
}

const Pages pages({ { "loadBalancer", "v1/realtime/get", Find },
                    { "loadBalancer", "v1/realtime/test/get", Find } });

const Hears<PlayerBanned> hears([](const PlayerBanned &banned) {
    if (RealTime::server)
        RealTime::server->PutOut(banned.player);
});

}
