#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// What a screen shows of a clan: in the list, above its members, among the settings, on a member's profile.
class ClanObj : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, clanName, "")
    SCENE_VALUE(QString, bio, "")
    SCENE_VALUE(QString, rules, "")
    SCENE_VALUE(int, flag, 0)
    SCENE_VALUE(int, border, 0)
    SCENE_VALUE(int, index, 0) // its place; 0 outside the list
    SCENE_VALUE(int, level, 0)
    SCENE_VALUE(int, cup, 0)
    SCENE_VALUE(int, capacity, 0) // its members
    SCENE_VALUE(int, membersCap, 0)
    SCENE_VALUE(int, wars, 0) // that it may fight today
    SCENE_VALUE(int, minLevel, 0)
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, donateMax, 0)
    SCENE_VALUE(bool, open, false)                // to new members
    SCENE_VALUE(bool, isOwn, false)               // the player's
    SCENE_VALUE(QList<int>, stones, QList<int>()) // that work now, of the own clan
    SCENE_VALUE(QList<int>, cups, QList<int>())   // of honour

public:
    using SceneObject::SceneObject;

    void Init(const Clan &clan, int place);
    Q_INVOKABLE void ShowMembers();

    Clan info;
};
