#pragma once

#include "localserver/edge/EdgeServer.h"

#include <QDeadlineTimer>

// The real-time server for voices. It forwards what the players of a channel send each other, makes one of
// them its master, and stores their shared properties. Refused requests get no answer.
class Voices : public EdgeServer {
public:
    using Packet = VNRPlexoConnection::VexaNetworkOutgoingPacket;

    static inline Voices *server = nullptr; // null while there is none

    Voices() { server = this; }
    ~Voices() override { server = nullptr; }

    void Check(const QString &playerId); // removes the player if he may not be in his channel any more

protected:
    void Handle(const QString &playerId, const Packet &packet) override;
    void OnHandshake(const QString &playerId, bool isSameSession,
                     VNRPlexoConnection::RemoteConfigPacket &config) override;
    void OnDisconnected(const QString &playerId) override;
    void OnKicked(const QString &playerId) override { Leave(playerId); }
    void Update() override;

private:
    struct Channel {
        std::vector<QString> members; // the first is its master
        std::map<QString, QString> properties;
    };

    void Subscribe(const QString &player, const Packet &request);
    void SetProperties(const QString &player, const Packet &request);
    void Publish(const QString &player, const Packet &request);
    static bool IsSilenced(const Channel &channel, const QString &player, const QByteArray &data);
    void Leave(const QString &player);
    template <class Record>
    void SendTo(const std::vector<QString> &players, VNRPlexoConnection::OutgoingPacketActions action,
                const Record &record,
                VNRPlexoConnection::SendType type = VNRPlexoConnection::SendType::Reliable);

    std::map<QString, Channel> channels;
    std::map<QString, QString> places;      // each player's channel
    std::map<QString, QDeadlineTimer> away; // disconnected players, and until when their place is kept
    int seconds = 0;
};
