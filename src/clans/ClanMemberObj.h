#pragma once

#include "ClanRecords.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;

// A member of a clan, in any list or popup.
class ClanMemberObj : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, basePlayer)
    SCENE_VALUE(bool, creator, false)
    SCENE_VALUE(bool, admin, false)
    SCENE_VALUE(bool, dueller, false)
    SCENE_VALUE(bool, mine, false) // the player himself
    SCENE_VALUE(int, donate, 0)
    SCENE_VALUE(int, clanWarScore, 0)
    SCENE_VALUE(int, warCount, -1) // only for the creator and admins; otherwise -1

public:
    using SceneObject::SceneObject;

    void Init(const ClanMember &member, const MemberData &inClan);
    Q_INVOKABLE void ShowMenu();

    ClanMember info;
    MemberData data;
};
