#pragma once

#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

struct CounterResponse;

// Handles connection events and the responses to room requests, and counts the players on each map.
// Implemented in one file per topic: OnlineActionsManager, -Rooms.
class OnlineActionsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineActionsManager> Instance;
    using SceneObject::SceneObject;

    // Lets another feature handle a list of rooms that it has requested. Returns whether it has done so.
    static inline std::function<bool(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &)>
        TakesRoomList = [](const auto &) { return false; };

    bool canSwitchServer = false; // the next disconnect is deliberate: another server follows

    // --- connection
    void OnConnected();
    void OnDisconnected();
    void OnConnectFail(int errorCode, const QString &message);
    void OnLocalPlayerStateChanged(VNRPlexoConnection::PlayerState playerState);
    static void OnTimeout(); // tells the player, unless he is connected by now
    void ShowAfterLoginUI(); // opens the lobby

    // --- rooms
    void OnRoomListReceived(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &roomList);
    void OnJoinRandomFailed(); // no suitable room was found: opens a new one
    void OnCreateRoomFailed(int errorCode, const QString &message);
    void OnJoinRoomFailed(int errorCode, const QString &message);
    static bool IsReturning(); // waits for the room where his seat is kept

protected:
    void Created() override { Instance = this; }
    void Update(float seconds) override;

private:
    static void OpenPanelIfAwaited();
    static bool IsAsking();
    static void Leave(bool inactive);
    static void LeaveWithWarning();
    Task CountPlayers();
    static void ShowCounters(const CounterResponse &counters);

    TaskHandle counting;
    bool wasAsking = false;         // for a room, when the connection was lost
    std::pair<bool, int> shownPing; // whether there is a connection, and its ping
};
