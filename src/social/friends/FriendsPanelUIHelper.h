#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// Opens the global chat from the friends' page.
class FriendsPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, canChat, false)

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void OpenGlobalChat();

protected:
    void Enabled() override;
};
