#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Chat;
class LazyScreen;

// Options next to an avatar in a chat: the player's profile, or a private message to him.
class ProfileOptionHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    SCENE_VALUE(float, level, 0) // the vertical position of the tapped avatar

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
