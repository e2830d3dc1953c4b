#pragma once

#include "net/services/rooms/RealTimeRoomInfo.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <optional>

class BasePlayer;
class FetchedList;
struct OnlineGameModeInfo;

// A room in the list.
class VIP_Room : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(BasePlayer, players)
    SCENE_VALUE(QString, roomName, "") // chosen by its creator
    SCENE_VALUE(int, playerCount, 0)
    SCENE_VALUE(int, seats, 4)
    SCENE_VALUE(int, fee, 0)
    SCENE_VALUE(bool, isLock, false)
    SCENE_VALUE(bool, haveSarasNaras, false)
    SCENE_VALUE(bool, haveVoice, false)
    SCENE_VALUE(int, round, 0)          // of a running game
    SCENE_VALUE(bool, isOwnGame, false) // the player has left it, and can return

public:
    using SceneObject::SceneObject;

    bool isCustom = false;
    bool hasVisitor = false;
    bool joinAsVisitor = false;

    void InitWithVexaNetwork(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &room);
    Q_INVOKABLE void JoinRoom();
    Q_INVOKABLE void OnClickAdminBtn();

private:
    std::optional<VexaNetworkRealTimePlexo::RealTimeRoomInfo> roomInfo;
};

// The list of rooms on a map where players open their own.
class OnlineVipUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(FetchedList, rooms) // set by its page
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(bool, hasVisitorWarning, false) // spectators are allowed
    SCENE_VALUE(bool, isVisitor, false)         // lists games to watch instead

public:
    static inline Ref<OnlineVipUIHelper> Instance;
    using SceneObject::SceneObject;

    void SetVipOptions(const OnlineGameModeInfo &map);
    Q_INVOKABLE void OnClickVipRoomList(bool visitor);
    void GetVipRooms();
    void RoomUIUpdate(const std::vector<VexaNetworkRealTimePlexo::RealTimeRoomInfo> &found);

protected:
    void Created() override { Instance = this; }

private:
    bool hearsRetry = false;
};
