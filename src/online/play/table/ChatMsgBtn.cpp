#include "ChatMsgBtn.h"

#include "look/Caption.h"
#include "platform/ui/Picture.h"
#include "stage/audio/AudioManager.h"

void ChatMsgBtn::ChatInit(const ChatMessageModel &message)
{
    messageModel = message;
    textMsg.Do([&](Caption &label) { label.SetWords(message.texts); });
    SetClick([message] {
        QuickChat::Instance->ShowTextEmoji(message);
        AudioManager::instance->PlayAudioEffect(AudioManager::emojiVisitors);
    });
}

void ChatMsgBtn::EmojiInit(const ChatEmojiModel &emoji)
{
    emojiImage.Do([&](Picture &picture) { picture.SetSprite(emoji.picture); });
    SetClick([emoji] {
        QuickChat::Instance->ShowEmoji(emoji);
        AudioManager::instance->PlayAudioEffect(AudioManager::emojiVisitors);
    });
}

#include "moc_ChatMsgBtn.cpp"
