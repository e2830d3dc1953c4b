#include "MessageOptions.h"

#include "ChatManager.h"

#include "net/services/chat/VexaNetworkChat.h"
#include "player/VipManager.h"
#include "social/friends/FriendsManager.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void MessageOptions::Open(const Ref<Chat> &where, const QString &messageId)
{
    const MessageData *tapped = where->ListOnShow().Find(messageId);
    if (!tapped || tapped->isRemoved)
        return;
    chat = where;
    message = *tapped;
    const ChatManager &manager = *ChatManager::instance;
    const bool isPublic = !message->IsPrivate();
    const bool isFromAdmin =
        isPublic && message->channelName == u"Global"_s && manager.IsAdmin(message->senderId);
    // Given phrases need no report, but for who may write freely among them.
    const bool isGiven = message->property.ChatVisibility == ChatVisibility::PreDefine &&
                         message->property.VerificationType != VerificationType::Green;
    canReply = chat->MayAnswer();
    canReplyPrivately = canReply && isPublic && !message->isMe && chat->chatType != Chat::Friends;
    canReport = VipManager::VIP() && !message->isMe && !isFromAdmin && !isGiven;
    canManage = chat->isChatAdmin && isPublic;
    if (canReply || canReport || canManage)
        Panels::instance->OpenPopup(sheet);
}

void MessageOptions::Close()
{
    Panels::instance->OpenPopup(sheet);
}

void MessageOptions::Replay()
{
    Close();
    chat->Reply(*message, message->IsPrivate());
}

void MessageOptions::PrivateChat()
{
    Close();
    AnswerPrivately(*chat, *message);
}

void MessageOptions::AnswerPrivately(Chat &chat, const MessageData &message)
{
    if (!FriendsManager::instance->Find(message.senderId) && !ChatManager::instance->IsChatAdmin())
        return Panels::instance->OpenErrorPanel(
            { u"Just For Friends"_s, u"پیام شخصی فقط به دوستان امکان پذیر است"_s });
    chat.Reply(message, true);
}

void MessageOptions::React(int reaction)
{
    Close();
    chat->Reply(*message, message->IsPrivate());
    chat->Reaction(reaction);
}

void MessageOptions::Report()
{
    Close();
    ChatManager::instance->Report(message->senderId, message->text, message->messageId);
}

void MessageOptions::Remove()
{
    Close();
    chat->RemoveMessage(message->channelName, message->messageId);
}

void MessageOptions::Pin(const QString &kind)
{
    Close();
    chat->PinMessage(*message, kind);
}

#include "moc_MessageOptions.cpp"
