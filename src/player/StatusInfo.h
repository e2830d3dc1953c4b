#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;

// How long the player's badge and his subscription still last: told when their marks at home are tapped.
class StatusInfo : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_VALUE(QString, mark, "")     // its picture
    SCENE_VALUE(QString, daysLeft, "") // for a RichLabel
    SCENE_VALUE(bool, isVip, false)

public:
    using SceneObject::SceneObject;

    // Each opens it, or closes it again.
    Q_INVOKABLE void VerifyInfo();
    Q_INVOKABLE void VipInfo();
};
