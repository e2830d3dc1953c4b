#pragma once

#include "net/connection/VNRConnection.h"

// A server's address and protocol.
struct ServerAddress {
    QString host;
    quint16 port = 0;
    VNRPlexoConnection::ConnectionProtocol protocol{};
};

// How a client reaches its server: assets/config/<the client's name>Settings.json. The game changes some
// values before it connects.
struct ServiceSettings {
    using ConnectionProtocol = VNRPlexoConnection::ConnectionProtocol;

    QString appToken;
    int appVersion = 0;
    bool useLoadBalancer = false;
    bool useEncryption = true; // for the UDP protocols
    QString loadBalancerAddress;
    QString serverAddress; // this and serverPort are used without the load balancer
    quint16 serverPort = 0;
    ConnectionProtocol protocol = ConnectionProtocol::WebSocketSecure; // the load balancer can override it
    VNRPlexoConnection::LogType logType = VNRPlexoConnection::LogType::Normal;
    bool enableTest = false;
    QString testServerAddress;
    quint16 testServerPort = 0;
    ConnectionProtocol testProtocol = ConnectionProtocol::WebSocketSecure;

    QString trustedRoot; // path of a root certificate to trust, in addition to those of the system

    void Fields(FieldList &list);

    // The environment variable TAVIREL_ROOT overrides trustedRoot.
    static ServiceSettings Read(const QString &clientName);
    ServerAddress OwnServer() const;
    void Trust() const; // trusts trustedRoot for new connections
};
