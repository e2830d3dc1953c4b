#pragma once

#include "CommsPacket.h"

#include <functional>
#include <map>

class KelvariComms;

// A player's side of a talk: asks the host to be let in, keeps who is there, and sends what he says to each
// of them. A backend carries its packets.
class CommsClient {
public:
    explicit CommsClient(KelvariComms &comms) : comms(comms) {}
    virtual ~CommsClient() = default;

    virtual void Connect() = 0;
    virtual void Disconnect(); // from everybody
    void Update(float seconds);

    bool IsWelcome() const { return ownId != 0; }
    bool IsForgotten() const; // by the host
    void SendVoice(quint16 number, bool isLast, const QByteArray &voice, const QString &onlyTo);

protected:
    using Destinations = std::vector<quint16>;

    virtual void SendReliable(const QByteArray &packet) = 0; // both to the host
    virtual void SendUnreliable(const QByteArray &packet) = 0;
    // These take out of the destinations whom they have reached; the host reaches the others.
    virtual void SendReliableP2P(Destinations &destinations, const QByteArray &packet);
    virtual void SendUnreliableP2P(Destinations &destinations, const QByteArray &packet);
    virtual void OnServerAssignedSessionId(quint32 session, quint16 id);

    void Connected(); // the way to the host is open
    // Gives the sender's id when he has introduced himself.
    std::optional<quint16> NetworkReceivedPacket(const QByteArray &packet, const QString &sender,
                                                 bool isFromHost);
    void ReceiveHandshakeP2P(quint16 id, const QString &player);
    static QByteArray WriteHandshakeP2P(quint32 session, quint16 id);
    const QString *PeerOf(quint16 id) const; // null before his handshake

private:
    struct Other {
        QString name;
        bool isKnown = false; // he can be reached directly
    };
    QByteArray ToRelay(const Destinations &destinations, const QByteArray &packet) const;
    void ForgetOthers();
    void TakeWelcome(const CommsPacket &welcome);
    void Add(const CommsPacket::Client &client);
    void Remove(quint16 id);
    void TakeVoice(const CommsPacket &voice, const QString &sender, bool isFromHost);

    KelvariComms &comms;
    std::map<quint16, Other> others;
    std::map<quint16, QString> introduced; // before the host has named them
    quint32 session = 0;
    quint16 ownId = 0;
    bool isConnected = false;
    float waited = 0, sinceHello = 0; // seconds
};
