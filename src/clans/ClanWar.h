#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class ClanObj;
class LazyScreen;
struct RoomOnlinePlayer;

// The result of a war between two clans, and its rewards.
class ClanWar : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_REF(ClanObj, theirs)
    SCENE_REF(BasePlayer, fighter) // the player
    SCENE_REF(BasePlayer, rival)
    SCENE_VALUE(bool, won, false)
    SCENE_VALUE(int, points, 0)
    SCENE_VALUE(int, theirPoints, 0)
    SCENE_VALUE(int, tickets, 0)
    SCENE_VALUE(int, exp, 0)
    SCENE_VALUE(bool, counted, false) // the values below are known
    SCENE_VALUE(int, cups, 0)         // earned for the clan
    SCENE_VALUE(int, place, 0)        // the clan's new rank
    SCENE_VALUE(bool, climbs, false)

public:
    static inline Ref<ClanWar> instance;
    using SceneObject::SceneObject;

    void Show(const std::vector<RoomOnlinePlayer> &players, bool hasWon, int reward, int xp);
    Q_INVOKABLE void GoOn();

protected:
    void Created() override { instance = this; }

private:
    Task Count(QString theirClan);
};
