#pragma once

#include "Visitor.h"
#include "VisitorVoiceMemberUIHelper.h"

struct RoomOnlinePlayer;

// One spectator in a list: of those who watch, or of those who talk about it.
class VisitorsCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isVoiceMember, false)
    SCENE_REF(Visitor, basePlayer)
    SCENE_OPTIONAL(VisitorVoiceMemberUIHelper, voiceMemberUIHelper) // of one who talks

public:
    using SceneObject::SceneObject;

    void SetData(const RoomOnlinePlayer &player);
};
