#pragma once

#include "CommsPacket.h"

#include <functional>
#include <map>

class KelvariComms;

// The client side of a voice chat: joins the host's session, tracks the other players, and sends them the
// player's voice. Subclasses transport the packets.
class CommsClient {
public:
    explicit CommsClient(KelvariComms &comms) : comms(comms) {}
    virtual ~CommsClient() = default;

    virtual void Connect() = 0;
    virtual void Disconnect(); // from everybody
    void Update(float seconds);

    bool IsWelcome() const { return ownId != 0; }
    bool IsForgotten() const; // the host doesn't answer any more
    void SendVoice(quint16 number, bool isLast, const QByteArray &voice, const QString &onlyTo);

protected:
    using Destinations = std::vector<quint16>;

    virtual void SendReliable(const QByteArray &packet) = 0; // both to the host
    virtual void SendUnreliable(const QByteArray &packet) = 0;
    // These remove the receivers that they have reached directly; the host relays to the others.
    virtual void SendReliableP2P(Destinations &destinations, const QByteArray &packet);
    virtual void SendUnreliableP2P(Destinations &destinations, const QByteArray &packet);
    virtual void OnServerAssignedSessionId(quint32 session, quint16 id);

    void Connected(); // call it once the host can be reached
    // Returns the sender's id if the packet is his handshake.
    std::optional<quint16> NetworkReceivedPacket(const QByteArray &packet, const QString &sender,
                                                 bool isFromHost);
    void ReceiveHandshakeP2P(quint16 id, const QString &player);
    static QByteArray WriteHandshakeP2P(quint32 session, quint16 id);
    const QString *PeerOf(quint16 id) const; // null before his handshake

private:
    struct Other {
        QString name;
        bool isKnown = false; // can be reached directly
    };
    QByteArray ToRelay(const Destinations &destinations, const QByteArray &packet) const;
    void ForgetOthers();
    void TakeWelcome(const CommsPacket &welcome);
    void Add(const CommsPacket::Client &client);
    void Remove(quint16 id);
    void TakeVoice(const CommsPacket &voice, const QString &sender, bool isFromHost);

    KelvariComms &comms;
    std::map<quint16, Other> others;
    std::map<quint16, QString> introduced; // players whose handshake came before the host has announced them
    quint32 session = 0;
    quint16 ownId = 0;
    bool isConnected = false;
    float waited = 0, sinceHello = 0; // seconds
};
