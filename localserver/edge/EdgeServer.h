#pragma once

#include "EdgeLink.h"
#include "EdgeRooms.h"
#include "OwnCertificate.h"

#include "net/connection/VNRConnection.h"

// The real-time server of this machine. It lives in an event loop and needs no thread of its own.
class EdgeServer : public QObject {
public:
    EdgeServer();
    ~EdgeServer() override;

    // Listens on EdgeAddress, on a free port unless one is given, and tells which.
    quint16 Listen(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port = 0);
    // Where it listens, from now on if it hasn't yet.
    quint16 PortOf(VNRPlexoConnection::ConnectionProtocol protocol);

    // What everybody is told who comes in.
    VNRPlexoConnection::RemoteConfigPacket Config{ .PingInterval = 3000,
                                                   .PeerDefaultTtl = 10000,
                                                   .TimeoutLimit = 32,
                                                   .TimeoutMin = 3000,
                                                   .TimeoutMax = 10000,
                                                   .LoopDelayTime = 100 };
    Nullable<VNRPlexoConnection::ErrorPacket> Refusal; // for everybody who wants to come in
    bool IsSilent = false;                             // hears everything and says nothing
    EdgeRooms Rooms;
    const OwnCertificate Certificate; // of the links over TLS

    // Whatever the bytes are.
    void Say(const QString &playerId, const QByteArray &bytes);

    // Who comes back finds no place any more.
    void PutOut(const QString &playerId);

    // As a lost network would.
    void CutLinks();
    void CutLink(const QString &playerId) { LinkOf(playerId)->Cut(); }

private:
    quint16 Open(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port);
    void Take(EdgeLink *link);
    void Receive(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void ShakeHands(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void Gone(EdgeLink *link);
    void Send(EdgeLink *link, VNRPlexoConnection::VexaNetworkOutgoingPacket packet);
    EdgeLink *LinkOf(const QString &playerId) const;

    std::map<EdgeLink *, QString> players; // by their links; the id is empty before the handshake
    std::map<VNRPlexoConnection::ConnectionProtocol, quint16> ports;
    const QString token;
};
