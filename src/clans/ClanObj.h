#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A clan on the screen: in the list, above its members, in the settings or on a member's profile.
class ClanObj : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, clanName, "")
    SCENE_VALUE(QString, bio, "")
    SCENE_VALUE(QString, rules, "")
    SCENE_VALUE(int, flag, 0)
    SCENE_VALUE(int, border, 0)
    SCENE_VALUE(int, index, 0) // its rank; 0 if it isn't in the list
    SCENE_VALUE(int, level, 0)
    SCENE_VALUE(int, cup, 0)
    SCENE_VALUE(int, capacity, 0) // the current number of members
    SCENE_VALUE(int, membersCap, 0)
    SCENE_VALUE(int, wars, 0) // left for today
    SCENE_VALUE(int, minLevel, 0)
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, donateMax, 0)
    SCENE_VALUE(bool, open, false)                // accepts new members
    SCENE_VALUE(bool, isOwn, false)               // the player's clan
    SCENE_VALUE(QList<int>, stones, QList<int>()) // active ones, only known for the player's clan
    SCENE_VALUE(QList<int>, cups, QList<int>())   // cups of honour, by id

public:
    using SceneObject::SceneObject;

    void Init(const Clan &clan, int place);
    Q_INVOKABLE void ShowMembers();

    Clan info;
};
