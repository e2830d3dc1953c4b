#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class LazyScreen;

// Shows how long the player's badge and subscription last, when he taps their icons in the main menu.
class StatusInfo : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_VALUE(QString, mark, "")     // the badge's picture
    SCENE_VALUE(QString, daysLeft, "") // for a RichLabel
    SCENE_VALUE(bool, isVip, false)

public:
    using SceneObject::SceneObject;

    // Open the popup, or close it again.
    Q_INVOKABLE void VerifyInfo();
    Q_INVOKABLE void VipInfo();
};
