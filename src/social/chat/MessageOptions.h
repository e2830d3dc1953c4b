#pragma once

#include "Chat.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// What the player can do with a message that he has tapped.
class MessageOptions : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, sheet)
    SCENE_VALUE(bool, canReply, false)
    SCENE_VALUE(bool, canReplyPrivately, false)
    SCENE_VALUE(bool, canReport, false)
    SCENE_VALUE(bool, canManage, false) // can remove the message
    SCENE_VALUE(bool, canPin, false)
    SCENE_VALUE(bool, hasSticker, false)
    SCENE_VALUE(QStringList, favorites, QStringList()) // pictures of the most used stickers

public:
    static inline Ref<MessageOptions> instance;
    using SceneObject::SceneObject;

    void Open(const Ref<Chat> &where, const QString &messageId);

    static void AnswerPrivately(Chat &chat, const MessageData &message);

    Q_INVOKABLE void Replay();
    Q_INVOKABLE void PrivateChat();
    Q_INVOKABLE void React(int reaction);
    Q_INVOKABLE void AnswerWithFavorite(int index);
    Q_INVOKABLE void Report();
    Q_INVOKABLE void GoToSticker(); // to its pack
    Q_INVOKABLE void Remove();
    Q_INVOKABLE void Pin(const QString &kind);

protected:
    void Created() override { instance = this; }
    void Started() override;

private:
    void ShowFavorites();
    void Close();
    static bool Reply(Chat &chat, const MessageData &message, bool isPrivate); // false if not allowed

    Ref<Chat> chat;
    std::optional<MessageData> message;
};
