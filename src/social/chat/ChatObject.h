#pragma once

#include "MessageData.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <map>

class RichLabel;
class TextLabel;
class VoiceMessage;
struct PlayerLook;

// One message on screen. Its rows are used again and again: each time it takes everything from its message.
class ChatObject : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TextLabel, body)
    SCENE_REF(RichLabel, links) // shows a text that has some, in place of the body
    SCENE_REF(VoiceMessage, voice)
    SCENE_VALUE(float, frameHeight, 0) // of the row without the text
    SCENE_VALUE(float, mostWidth, 500) // of the text

    SCENE_VALUE(QString, messageId, "")
    SCENE_VALUE(QString, senderId, "")
    SCENE_VALUE(bool, isMe, false)
    SCENE_VALUE(bool, isPrivate, false)
    SCENE_VALUE(bool, isAnswerToMe, false)
    SCENE_VALUE(bool, isRemoved, false)
    SCENE_VALUE(QString, clientName, "")
    SCENE_VALUE(QString, avatar, "") // these are pictures
    SCENE_VALUE(QString, border, "")
    SCENE_VALUE(QString, badge, "")
    SCENE_VALUE(QString, reaction, "")
    SCENE_VALUE(QString, sticker, "")
    SCENE_VALUE(QString, text, "")
    SCENE_VALUE(QString, markup, "") // the same for the rich label, when it needs one
    SCENE_VALUE(QString, time, "")
    SCENE_VALUE(bool, isReply, false)
    SCENE_VALUE(QString, nameReply, "")
    SCENE_VALUE(QString, msgReply, "")
    SCENE_VALUE(QString, badgeReply, "")
    SCENE_VALUE(QString, repliedMessageId, "")
    SCENE_VALUE(bool, isVoice, false)
    SCENE_VALUE(QString, buttonText, "")
    SCENE_VALUE(QString, creatorName, "") // of the room that its button leads to
    SCENE_VALUE(QString, creatorAvatar, "")
    SCENE_VALUE(QString, creatorBorder, "")

public:
    using SceneObject::SceneObject;

    void SetData(MessageData &data);
    static QString BadgeOf(VerificationType type); // a picture, or none
    static QString BorderOf(const PlayerLook &player);
    static QString WithLinks(const QString &text); // for a rich label; empty when there is no address in it
    float HeightFor(MessageData &data);            // measured once for each message
    Q_INVOKABLE void OnClickAvatarInChat();        // to its writer

signals:
    void rises(); // it has just come
    void found(); // somebody looks for this message

protected:
    void Created() override;

private:
    void ShowCreator(const MessageData &data);

    std::map<int, float> frames; // by the parts that a row has
};
