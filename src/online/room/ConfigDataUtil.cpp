#include "ConfigDataUtil.h"

#include "OnlineCoreManager.h"
#include "core/util/DebugUtil.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

void ConfigDataUtil::ConfigVexaNetworkRealTime(const QString &serverId)
{
    ServiceSettings &settings = VexaNetworkRealTime::Settings();
    settings.protocol = OnlineCoreManager::Instance->protocol;
    settings.useLoadBalancer = true;
    settings.loadBalancerAddress = GetLoadBalancerAddress(serverId);
}

void ConfigDataUtil::ConfigServer(const QString &address)
{
    bool isPort = false;
    const quint16 port = address.section(u':', 1).toUShort(&isPort);
    if (!isPort)
        throw std::invalid_argument("not a server address: " + address.toStdString());
    DebugUtil::LogNormal("ConfigDataUtil", "ConfigServer", u"RealTime Config Reset To "_s + address);
    ServiceSettings &settings = VexaNetworkRealTime::Settings();
    settings.protocol = OnlineCoreManager::Instance->protocol;
    settings.useLoadBalancer = false;
    settings.serverAddress = address.section(u':', 0, 0);
    settings.serverPort = port;
}

QString ConfigDataUtil::GetLoadBalancerAddress(const QString &serverId)
{
    if (serverId.contains(u"REALTIME"_s) || serverId.contains(u"HOKM"_s))
        return Preferences::Text(u"VN_HOKM_URL"_s);
    if (serverId.contains(u"DUEL"_s))
        return Preferences::Text(u"VN_DUEL_URL"_s);
    DebugUtil::LogError("ConfigDataUtil", "GetLoadBalancerAddress",
                        u"Cant Find LoadBalancerAddress For ServerID [%1]"_s.arg(serverId));
    return {};
}
