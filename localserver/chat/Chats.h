#pragma once

#include "localserver/edge/EdgeServer.h"

#include "net/connection/records/ChatRecords.h"

#include <set>

// The real-time text chat: channels with a history, and private messages. The server decides who may read,
// write, edit and delete, whatever the client claims. Refused requests get no answer.
class Chats : public EdgeServer {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;

    static inline Chats *server = nullptr; // null while there is none

    Chats() { server = this; }
    ~Chats() override { server = nullptr; }

    // Publishes a message to everybody in its channel.
    void Publish(const QString &sender, VNRPlexoConnection::ChannelMessage message);
    // Counts another message of this player, and returns whether he sends too many.
    bool IsTooQuick(const QString &player);
    // Removes the player from the channel.
    void KickFrom(const QString &channel, const QString &player);

protected:
    void Handle(const QString &playerId, const Packet &packet) override;
    void OnReceived(const QString &playerId, int marker) override;
    void OnDisconnected(const QString &playerId) override { Leave(playerId); }
    void OnKicked(const QString &playerId) override { Leave(playerId); }
    void Update() override;

private:
    template <class Record>
    void Respond(const QString &playerId, const Packet &request, const Record &record);
    template <class Record>
    void SendToChannel(const QString &channel, const Packet &request, const Record &record);
    template <class Record>
    void SendToBoth(const QString &one, const QString &other, const Packet &request, const Record &record);

    void Subscribe(const QString &player, const Packet &request);
    void Unsubscribe(const QString &player, const Packet &request);
    void Publish(const QString &player, const Packet &request);
    void SendPrivate(const QString &player, const Packet &request);
    void RemoveFromChannel(const QString &player, const Packet &request);
    void RemovePrivate(const QString &player, const Packet &request);
    void Receivers(const QString &player, const Packet &request);
    void PrivateHistory(const QString &player, const Packet &request);
    void UpdateInChannel(const QString &player, const Packet &request);
    void UpdatePrivate(const QString &player, const Packet &request);
    void Count(const QString &player, const Packet &request);

    void SendMissed(const QString &player);
    bool AsksTooMuch(const QString &player);
    void Leave(const QString &playerId);

    std::map<QString, std::set<QString>> channels; // the players in each
    std::map<QString, int> told; // players with unconfirmed private messages, and the last one's marker
    std::map<QString, int> said, asked; // by each player in the current interval
    int seconds = 0;
};
