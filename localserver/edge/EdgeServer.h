#pragma once

#include "EdgeLink.h"
#include "OwnCertificate.h"

#include "net/connection/VNRConnection.h"

#include <QElapsedTimer>

// What all real-time servers of this machine have in common: their links, the handshake, and who is there. It
// lives in an event loop and needs no thread of its own.
class EdgeServer : public QObject {
public:
    static constexpr auto Protocols = quint8(VNRPlexoConnection::ConnectionProtocol::Kcp);

    EdgeServer();
    ~EdgeServer() override;

    // Listens on EdgeAddress, on a free port unless one is given, and tells which.
    quint16 Listen(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port = 0);
    // For every protocol, each on its own port right after this one; on free ports when it is 0.
    void ListenToAll(quint16 port);
    // Where it listens, from now on if it hasn't yet.
    quint16 PortOf(VNRPlexoConnection::ConnectionProtocol protocol);

    // What everybody is told who comes in.
    VNRPlexoConnection::RemoteConfigPacket Config{ .PingInterval = 1000, // a hiccup is soon forgotten
                                                   .PeerDefaultTtl = 10000,
                                                   .TimeoutLimit = 32,
                                                   .TimeoutMin = 3000,
                                                   .TimeoutMax = 10000,
                                                   .LoopDelayTime = 100 };
    Nullable<VNRPlexoConnection::ErrorPacket> Refusal; // for everybody who wants to come in
    // Whether it may be that player who comes from there. Without it everybody is believed.
    static inline std::function<bool(const QString &playerId, const QHostAddress &address)> IsGenuine;
    bool IsSilent = false;                                      // hears everything and says nothing
    const OwnCertificate &Certificate = OwnCertificate::Mine(); // of the links over TLS

    // To a player who may have left.
    void Tell(const QString &playerId, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    bool Has(const QString &playerId) const { return LinkOf(playerId); }
    int PeopleCount() const { return int(clients.size()); }

    // Whatever the bytes are.
    void Say(const QString &playerId, const QByteArray &bytes);

    // Who comes back finds nothing here any more.
    void PutOut(const QString &playerId);

    // As a lost network would.
    void CutLinks();
    void CutLink(const QString &playerId) { LinkOf(playerId)->Cut(); }

protected:
    // What a player says, apart from the handshake.
    virtual void Handle(const QString &playerId,
                        const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet) = 0;
    // Adds to the greeting what the player still has here. A new session doesn't know of it any more.
    virtual void Greet(const QString &, bool /*isSameSession*/, VNRPlexoConnection::RemoteConfigPacket &) {}
    virtual void LoseLink(const QString &) {}
    virtual void Hear(const QString &) {}   // from who is there, at each ping at least
    virtual void Forget(const QString &) {} // who is put out
    virtual void Sweep() {}                 // once a second

private:
    quint16 Open(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port);
    void Take(EdgeLink *link);
    void Receive(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void ShakeHands(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void Refuse(EdgeLink *link, const VNRPlexoConnection::ErrorPacket &why);
    void Gone(EdgeLink *link);
    void CutSilent();
    void Send(EdgeLink *link, VNRPlexoConnection::VexaNetworkOutgoingPacket packet);
    EdgeLink *LinkOf(const QString &playerId) const;

    struct Client {
        QString id; // empty before the handshake
        QElapsedTimer sinceHeard;
        int said = 0; // in this second
    };
    std::map<EdgeLink *, Client> clients;
    std::map<VNRPlexoConnection::ConnectionProtocol, quint16> ports;
    const QString token;
};
