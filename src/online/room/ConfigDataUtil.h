#pragma once

#include <QString>

// How the rooms client reaches the servers of a lobby category. Its id names the stored list of their
// addresses.
class ConfigDataUtil {
public:
    static void ConfigVexaNetworkRealTime(const QString &serverId); // through the load balancer
    static void ConfigServer(const QString &address);               // one of them, as "host:port"
    static QString GetLoadBalancerAddress(const QString &serverId); // null when it has none
};
