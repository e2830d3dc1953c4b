#pragma once

#include "net/connection/VNRConnection.h"

namespace VexaNetworkRealTimePlexo {

// A player in a room, or the local player outside of one.
class RealTimePlayer {
public:
    using Values = std::map<QString, QString>;
    using PlayerState = VNRPlexoConnection::PlayerState;

    RealTimePlayer() = default;
    RealTimePlayer(const VNRPlexoConnection::PlayerInfo &info, bool isLocal);

    QString Id;
    bool IsLocal = true;
    bool IsInactive = false; // disconnected, but his seat is kept
    int JoinOrder = 0;
    Values Properties;

    PlayerState State() const; // for the local player, the session's state
    void SetState(PlayerState now) { state = now; }
    bool IsMasterClient() const;
    bool IsServer() const;

    // Only for the local player in a room. The properties change when the server confirms it. Return false if
    // nothing can be sent now.
    bool SetOrUpdateProperties(const Values &properties, bool notifyPlayers) const;
    bool RemoveProperties(const std::vector<QString> &keys, bool notifyPlayers) const;

    bool operator==(const RealTimePlayer &other) const { return Id == other.Id; }

private:
    PlayerState state = PlayerState::None;
};

}
