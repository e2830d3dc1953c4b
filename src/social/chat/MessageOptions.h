#pragma once

#include "Chat.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// What the player can do with one message: he has tapped it, and a sheet shows this.
class MessageOptions : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, sheet)
    SCENE_VALUE(bool, canReply, false)
    SCENE_VALUE(bool, canReplyPrivately, false)
    SCENE_VALUE(bool, canReport, false)
    SCENE_VALUE(bool, canManage, false) // remove it
    SCENE_VALUE(bool, canPin, false)
    SCENE_VALUE(bool, hasSticker, false)
    SCENE_VALUE(QStringList, favorites, QStringList()) // pictures of the stickers that he sends most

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
    Q_INVOKABLE void GoToSticker(); // to the pack that it comes from
    Q_INVOKABLE void Remove();
    Q_INVOKABLE void Pin(const QString &kind);

protected:
    void Created() override { instance = this; }
    void Started() override;

private:
    void ShowFavorites();
    void Close();
    static bool Reply(Chat &chat, const MessageData &message, bool isPrivate); // false when he may not

    Ref<Chat> chat;
    std::optional<MessageData> message;
};
