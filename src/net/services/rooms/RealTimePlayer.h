#pragma once

#include "net/connection/VNRConnection.h"

namespace VexaNetworkRealTimePlexo {

// One player of a room, or the local one outside of rooms.
class RealTimePlayer {
public:
    using Values = std::map<QString, QString>;
    using PlayerState = VNRPlexoConnection::PlayerState;

    RealTimePlayer() = default;
    RealTimePlayer(const VNRPlexoConnection::PlayerInfo &info, bool isLocal);

    QString Id;
    bool IsLocal = true;
    bool IsInactive = false; // away, but with a seat
    int JoinOrder = 0;
    Values Properties;

    PlayerState State() const; // the session's for the local player
    void SetState(PlayerState now) { state = now; }
    bool IsMasterClient() const;
    bool IsServer() const;

    // These are for the local player in a room. They ask the server, whose notice then changes the
    // properties. False when nothing can be sent now.
    bool SetOrUpdateProperties(const Values &properties, bool notifyPlayers) const;
    bool RemoveProperties(const std::vector<QString> &keys, bool notifyPlayers) const;

    bool operator==(const RealTimePlayer &other) const { return Id == other.Id; }

private:
    PlayerState state = PlayerState::None;
};

}
