#pragma once

#include "net/connection/VNRConnection.h"

// Where a client's server is and over which link it is reached.
struct ServerAddress {
    QString host;
    quint16 port = 0;
    VNRPlexoConnection::ConnectionProtocol protocol{};
};

// How a client reaches its server: assets/config/<the client's name>Settings.json. The game changes it before
// it connects.
struct ServiceSettings {
    using ConnectionProtocol = VNRPlexoConnection::ConnectionProtocol;

    QString appToken;
    int appVersion = 0;
    bool useLoadBalancer = false;
    bool useEncryption = true; // of the links over UDP
    QString loadBalancerAddress;
    QString serverAddress; // this and the next are for those who use no load balancer
    quint16 serverPort = 0;
    ConnectionProtocol protocol = ConnectionProtocol::WebSocketSecure; // the load balancer may choose another
    VNRPlexoConnection::LogType logType = VNRPlexoConnection::LogType::Normal;
    bool enableTest = false;
    QString testServerAddress;
    quint16 testServerPort = 0;
    ConnectionProtocol testProtocol = ConnectionProtocol::WebSocketSecure;

    QString trustedRoot; // file of a certificate that is trusted besides those of the system

    void Fields(FieldList &list);

    // The environment's TAVIREL_ROOT takes the place of the trusted root.
    static ServiceSettings Read(const QString &clientName);
    ServerAddress OwnServer() const;
    void Trust() const; // the trusted root, for the links that are opened from now on
};
