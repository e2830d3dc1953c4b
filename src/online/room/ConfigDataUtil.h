#pragma once

#include <QString>

// Configures how the rooms client reaches the servers of a lobby category. The category's server id is also
// the preference key of their addresses.
class ConfigDataUtil {
public:
    static void ConfigVexaNetworkRealTime(const QString &serverId); // through the load balancer
    static void ConfigServer(const QString &address);               // directly, as "host:port"
    static QString GetLoadBalancerAddress(const QString &serverId); // null if there is none
};
