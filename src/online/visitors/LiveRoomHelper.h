#pragma once

#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <optional>

class BasePlayer;

// A running game that the player can watch, in the lobby's list and in the feed.
class LiveRoomHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(BasePlayer, players) // by seat
    SCENE_VALUE(QString, roomName, "")
    SCENE_VALUE(int, seats, 4)
    SCENE_VALUE(int, currentRound, 0) // if 0, neither it nor the scores are shown
    SCENE_VALUE(int, teamAscore, 0)
    SCENE_VALUE(int, teamBscore, 0)
    SCENE_VALUE(int, visitorCount, 0)
    SCENE_VALUE(int, roomFee, -1)             // of a room that a player has opened; -1 isn't shown
    SCENE_VALUE(QString, yourPredictTeam, "") // the team that the player has bet on
    SCENE_VALUE(bool, sarasNaras, false)
    SCENE_VALUE(bool, adminBtn, false) // he moderates the chat, and can pin the game there

public:
    using SceneObject::SceneObject;
    using RealTimeRoomInfo = VexaNetworkRealTimePlexo::RealTimeRoomInfo;

    static inline std::function<void(const RealTimeRoomInfo &)> Pins = [](const auto &) {}; // in the chat

    // Data that can't be read stays unchanged.
    void InitWithVexaNetwork(const RealTimeRoomInfo &roomInfo);
    void InitInCinema(const RealTimeRoomInfo &roomInfo); // also from a VNRPlexoConnection::RoomInfo
    Q_INVOKABLE void JoinRoom();                         // from the lobby
    Q_INVOKABLE void JoinRoomFromCinema();
    Q_INVOKABLE void OnClickPinLive();

private:
    void ShowPlayers(const RoomMetaData &data, const RoomPlayersData &people);
    void ShowRound(const RealTimeRoomInfo &from);
    void SetPrediction(const RealTimeRoomInfo &from);

    std::optional<RealTimeRoomInfo> room;
};
