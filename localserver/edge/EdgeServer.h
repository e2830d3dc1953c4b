#pragma once

#include "EdgeLink.h"
#include "OwnCertificate.h"

#include "net/connection/VNRConnection.h"

// The base of all real-time servers: connections, handshake, and who is connected. Runs in the main event
// loop, without a thread of its own.
class EdgeServer : public QObject {
public:
    static constexpr auto Protocols = quint8(VNRPlexoConnection::ConnectionProtocol::Kcp);

    EdgeServer();
    ~EdgeServer() override;

    // Listens on EdgeAddress, on a free port unless one is given, and returns the port.
    quint16 Listen(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port = 0);
    // Listens for every protocol, on consecutive ports after this one; 0 chooses free ones.
    void ListenToAll(quint16 port);
    // The protocol's port. Starts to listen if it doesn't yet.
    quint16 PortOf(VNRPlexoConnection::ConnectionProtocol protocol);

    // Sent to each client with the handshake. Pings are so frequent that a single slow one hardly counts.
    VNRPlexoConnection::RemoteConfigPacket Config{ .PingInterval = 1000,
                                                   .PeerDefaultTtl = 10000,
                                                   .TimeoutLimit = 32,
                                                   .TimeoutMin = 3000,
                                                   .TimeoutMax = 10000,
                                                   .LoopDelayTime = 100 };
    Nullable<VNRPlexoConnection::ErrorPacket> Refusal; // if set, every handshake is refused with it
    // Whether a client at this address may act as this player. If unset, every client is believed.
    static inline std::function<bool(const QString &playerId, const QHostAddress &address)> IsGenuine;
    bool IsSilent = false; // for tests: reads everything but never answers
    const OwnCertificate &Certificate = OwnCertificate::Mine(); // for TLS connections

    // Does nothing if the player has left.
    void SendTo(const QString &playerId, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    bool Has(const QString &playerId) const { return LinkOf(playerId); }
    int PeopleCount() const { return int(clients.size()); }

    // For tests: sends any bytes.
    void SendBytes(const QString &playerId, const QByteArray &bytes);

    // Disconnects the player and forgets his session.
    void Kick(const QString &playerId);

    // For tests: drops all connections, as a network failure would.
    void AbortLinks();
    void AbortLink(const QString &playerId) { LinkOf(playerId)->Abort(); }

protected:
    // Called for each message except the handshake.
    virtual void Handle(const QString &playerId,
                        const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet) = 0;
    // Adds what the player still has on this server to the handshake's answer. A new session doesn't know of
    // it any more.
    virtual void OnHandshake(const QString &, bool /*isSameSession*/,
                             VNRPlexoConnection::RemoteConfigPacket &)
    {
    }
    virtual void OnDisconnected(const QString &) {}
    // Called for each message, including pings, with the last marker that had arrived when it was sent.
    virtual void OnReceived(const QString &, int /*marker*/) {}
    virtual void OnKicked(const QString &) {}
    virtual void Update() {} // called once a second

    // Marks what is sent to the player from now on, and returns the marker.
    int Mark(const QString &playerId);

private:
    quint16 Open(VNRPlexoConnection::ConnectionProtocol protocol, quint16 port);
    void Accept(EdgeLink *link);
    void Receive(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void Handshake(EdgeLink *link, const VNRPlexoConnection::VexaNetworkOutgoingPacket &packet);
    void Refuse(EdgeLink *link, const VNRPlexoConnection::ErrorPacket &why);
    void Remove(EdgeLink *link);
    void AbortSilent();
    void Send(EdgeLink *link, VNRPlexoConnection::VexaNetworkOutgoingPacket packet);
    EdgeLink *LinkOf(const QString &playerId) const;

    struct Client {
        QString id;      // empty before the handshake
        int silence = 0; // seconds without a message, or until the handshake
        int said = 0;    // messages in the current second
        int marker = 0;  // of what is sent now
        int number = 0;  // counts the connections in their order
    };
    std::map<EdgeLink *, Client> clients;
    std::map<VNRPlexoConnection::ConnectionProtocol, quint16> ports;
    const QString token;
    int lastMarker = 0;
    int lastNumber = 0;
};
