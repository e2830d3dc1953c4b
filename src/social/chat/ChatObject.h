#pragma once

#include "MessageData.h"

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <map>

class RichLabel;
class TextLabel;
class VoiceMessage;
struct PlayerLook;

// A message on the screen. Rows are reused, so SetData has to set everything.
class ChatObject : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(TextLabel, body)
    SCENE_REF(RichLabel, links) // replaces `body` for texts with links
    SCENE_REF(VoiceMessage, voice)
    SCENE_VALUE(float, frameHeight, 0) // the row's height without the text
    SCENE_VALUE(float, mostWidth, 500) // the text's maximum width

    SCENE_VALUE(QString, messageId, "")
    SCENE_VALUE(QString, senderId, "")
    SCENE_VALUE(bool, isMe, false)
    SCENE_VALUE(bool, isPrivate, false)
    SCENE_VALUE(bool, isAnswerToMe, false)
    SCENE_VALUE(bool, isRemoved, false)
    SCENE_VALUE(QString, clientName, "")
    SCENE_VALUE(QString, avatar, "") // the following are names of pictures
    SCENE_VALUE(QString, border, "")
    SCENE_VALUE(QString, badge, "")
    SCENE_VALUE(QString, reaction, "")
    SCENE_VALUE(QString, sticker, "")
    SCENE_VALUE(QString, text, "")
    SCENE_VALUE(QString, markup, "") // the text for `links`, if it is needed
    SCENE_VALUE(QString, time, "")
    SCENE_VALUE(bool, isReply, false)
    SCENE_VALUE(QString, nameReply, "")
    SCENE_VALUE(QString, msgReply, "")
    SCENE_VALUE(QString, badgeReply, "")
    SCENE_VALUE(QString, repliedMessageId, "")
    SCENE_VALUE(bool, isVoice, false)
    SCENE_VALUE(QString, buttonText, "")
    SCENE_VALUE(QString, creatorName, "") // the creator of the room that the button opens
    SCENE_VALUE(QString, creatorAvatar, "")
    SCENE_VALUE(QString, creatorBorder, "")

public:
    using SceneObject::SceneObject;

    void SetData(MessageData &data);
    static QString BadgeOf(VerificationType type); // the name of a picture, or empty
    static QString BorderOf(const PlayerLook &player);
    static QString WithLinks(const QString &text); // for a RichLabel; empty if there are none
    float HeightFor(MessageData &data);            // only measured once per message
    Q_INVOKABLE void OnClickAvatarInChat();        // shows the sender's profile, or the options for him

signals:
    void rises(); // the message is new
    void found(); // the player was looking for this message

protected:
    void Created() override;

private:
    void ShowCreator(const MessageData &data);

    std::map<int, float> frames; // by the parts of the row
};
