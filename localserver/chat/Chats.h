#pragma once

#include "localserver/edge/EdgeServer.h"

#include "net/connection/records/ChatRecords.h"

#include <set>

// The real-time server for text: channels with a history, and messages from one player to another. It decides
// who may read, write, change and remove; what a client says about itself is only what it says. A request
// that is refused has no answer.
class Chats : public EdgeServer {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;

    static inline Chats *server = nullptr; // while there is one

    Chats() { server = this; }
    ~Chats() override { server = nullptr; }

    // Says something in a channel, to all who are there.
    void Publish(const QString &sender, VNRPlexoConnection::ChannelMessage message);
    // Counts another message of his.
    bool IsTooQuick(const QString &player);
    // He hears it no longer.
    void PutOutOf(const QString &channel, const QString &player);

protected:
    void Handle(const QString &playerId, const Packet &packet) override;
    void Hear(const QString &playerId) override;
    void LoseLink(const QString &playerId) override { Leave(playerId); }
    void Forget(const QString &playerId) override { Leave(playerId); }
    void Sweep() override;

private:
    template <class Record>
    void Answer(const QString &playerId, const Packet &request, const Record &record);
    template <class Record>
    void TellChannel(const QString &channel, const Packet &request, const Record &record);
    template <class Record>
    void TellTalk(const QString &one, const QString &other, const Packet &request, const Record &record);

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

    void TellMissed(const QString &player);
    bool AsksTooMuch(const QString &player);
    void Leave(const QString &playerId);

    std::map<QString, std::set<QString>> channels; // who is in each
    std::set<QString> told;                        // something in private, and not heard since
    std::map<QString, int> said, asked;            // by each player in this while
    int seconds = 0;
};
