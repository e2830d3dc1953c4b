#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Chat;
class Later;

// Beside the portrait that was tapped in a chat: to the writer's profile, or to a few words for him alone.
class ProfileOptionHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    SCENE_VALUE(float, level, 0) // of the tapped message

public:
    static inline Ref<ProfileOptionHelper> Instance;
    using SceneObject::SceneObject;

    void SetPanel(const SceneObject &tapped, const QString &playerId, const Ref<Chat> &chat,
                  const QString &messageId);
    Q_INVOKABLE void ShowProfile();
    Q_INVOKABLE void ShowPrivateChat();

protected:
    void Created() override { Instance = this; }

private:
    QString _playerId, _messageId;
    Ref<Chat> _chat;
};
