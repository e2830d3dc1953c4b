#pragma once

#include "clans/ClanMemberObj.h"
#include "core/records/VoiceMemberProperties.h"

// A member in the clan's voice chat.
class ClanVoiceMember : public ClanMemberObj {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, hasPermission, true)
    SCENE_VALUE(bool, isMuted, false) // only on this device
    SCENE_VALUE(bool, speaks, false)
    SCENE_VALUE(bool, permission, false) // the player may change `hasPermission`

public:
    using ClanMemberObj::ClanMemberObj;

    const QString &Id() const { return data.client_id; }
    void Init(const ClanMember &member, const MemberData &inClan);
    void Permission(bool has);
    void Speaking(bool now) { speaks = now; }
    Q_INVOKABLE void ChangeMuteState();
    Q_INVOKABLE void ChangePermissionState();
};
