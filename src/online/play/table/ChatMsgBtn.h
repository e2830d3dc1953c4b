#pragma once

#include "QuickChat.h"
#include "online/play/lobby/OnlineCatalogue.h"
#include "platform/ui/Button.h"

class Picture;
class Say;

// One phrase or one face to choose.
class ChatMsgBtn : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(Picture, emojiImage)
    SCENE_OPTIONAL(Say, textMsg)

public:
    using Button::Button;

    ChatMessageModel messageModel;

    void ChatInit(const ChatMessageModel &message);
    void EmojiInit(const ChatEmojiModel &emoji);
};
