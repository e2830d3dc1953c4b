#pragma once

#include "Visitor.h"
#include "VisitorVoiceMemberUIHelper.h"

struct RoomOnlinePlayer;

// A spectator in a list: of all spectators, or of the voice chat's members.
class VisitorsCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isVoiceMember, false)
    SCENE_REF(Visitor, basePlayer)
    SCENE_OPTIONAL(VisitorVoiceMemberUIHelper, voiceMemberUIHelper) // only in the voice chat

public:
    using SceneObject::SceneObject;

    void SetData(const RoomOnlinePlayer &player);
};
