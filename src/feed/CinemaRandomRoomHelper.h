#pragma once

#include "net/services/rooms/RealTimeRoomInfo.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class BasePlayer;
struct RoomOnlinePlayer;

// Introduces the players of a live game, one pair after the other.
class CinemaRandomRoomHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, playerParent)
    SCENE_REF(BasePlayer, player01)
    SCENE_REF(BasePlayer, player02)
    SCENE_REF(SceneObject, vs)

public:
    using SceneObject::SceneObject;

    // Ignores a room with data that can't be read.
    void Init(const VexaNetworkRealTimePlexo::RealTimeRoomInfo &roomInfo,
              const std::function<void()> &onDone);
    bool IsIntroducing() const { return bool(introducing); }

private:
    Task Introduce(std::vector<RoomOnlinePlayer> players, std::function<void()> onDone);
    void ShowPair(const std::vector<RoomOnlinePlayer> &players, size_t first);

    TaskHandle introducing;
};
