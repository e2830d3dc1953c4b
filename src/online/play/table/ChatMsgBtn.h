#pragma once

#include "QuickChat.h"
#include "online/play/lobby/OnlineCatalogue.h"
#include "platform/ui/Button.h"

class Caption;
class Picture;

// A button for one phrase or reaction.
class ChatMsgBtn : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Picture, emojiImage)
    SCENE_OPTIONAL(Caption, textMsg)

public:
    using Button::Button;

    ChatMessageModel messageModel;

    void ChatInit(const ChatMessageModel &message);
    void EmojiInit(const ChatEmojiModel &emoji);
};
