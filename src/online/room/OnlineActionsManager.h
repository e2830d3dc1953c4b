#pragma once

#include "net/connection/VNRConnection.h"
#include "platform/SceneObject.h"

namespace VexaNetworkRealTimePlexo {
class RealTimeRoomInfo;
}

struct CounterResponse;

// What follows from the link's events and from the answers to the requests for rooms, and how many play
// where. Its operations stand in one file a topic: OnlineActionsManager, -Rooms.
class OnlineActionsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<OnlineActionsManager> Instance;
    using SceneObject::SceneObject;

    // Another feature may have asked for a list of rooms: then it takes the next one, and says so.
    static inline std::function<bool(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &)>
        TakesRoomList = [](const auto &) { return false; };

    bool canSwitchServer = false; // the next lost link is wanted: another server follows

    // --- the link
    void OnConnected();
    void OnDisconnected();
    void OnConnectFail(int errorCode, const QString &message);
    void OnLocalPlayerStateChanged(VNRPlexoConnection::PlayerState playerState);
    static void OnTimeout(); // tells the player, unless the link stands by now
    void ShowAfterLoginUI(); // online play may begin

    // --- rooms
    void OnRoomListReceived(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &roomList);
    void OnJoinRandomFailed(); // no room suits: a new one is opened
    void OnCreateRoomFailed(int errorCode, const QString &message);
    void OnJoinRoomFailed(int errorCode, const QString &message);

protected:
    void Created() override { Instance = this; }
    void Update(float seconds) override;

private:
    static void OpenPanelIfAwaited();
    static bool IsReturning();
    static void Leave(bool inactive);
    static void LeaveWithWarning();
    Task CountPlayers();
    static void ShowCounters(const CounterResponse &counters);

    TaskHandle counting;
    bool wasReturning = false;      // to his table, when the link was lost
    std::pair<bool, int> shownPing; // whether there is a connection, and how fast it is
};
