#include "MessageOptions.h"

#include "ChatManager.h"

#include "shop/VipManager.h"
#include "shop/stickers/StickerHelper.h"
#include "social/friends/FriendsManager.h"
#include "stage/Panels.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int MaxFavorites = 5; // fit in a row

}

// Some of the stickers may still be downloading.
void MessageOptions::Started()
{
    On(StickerHelper::Instance, &StickerHelper::PacksChanged, [this] {
        if (sheet->ActiveSelf())
            ShowFavorites();
    });
}

void MessageOptions::ShowFavorites()
{
    QStringList stickers;
    if (canReply) {
        for (const auto &sticker : StickerHelper::Instance->GetFavoriteStickersPack().stickerItems)
            stickers += sticker.sprite;
    }
    favorites = stickers.mid(0, MaxFavorites);
}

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
    // Predefined phrases can't be offensive, but players with the green badge may write freely.
    const bool isGiven = message->property.ChatVisibility == ChatVisibility::PreDefine &&
                         message->property.VerificationType != VerificationType::Green;
    const bool isTalk = chat->chatType == Chat::Friends;
    canReply = chat->MayAnswer() && (isPublic || isTalk || !message->isMe);
    canReplyPrivately = canReply && isPublic && !message->isMe && !isTalk;
    hasSticker = canReply && message->property.IsSticker();
    canReport = VipManager::VIP() && !message->isMe && !isFromAdmin && !isGiven;
    canManage = chat->isChatAdmin && isPublic;
    canPin = manager.IsChatAdmin() && isPublic; // a clan's admins can't
    ShowFavorites();
    if (canReply || canReport || canManage)
        Panels::instance->OpenPopup(sheet);
}

void MessageOptions::Close()
{
    Panels::instance->ClosePopup(sheet);
}

// Private replies are only possible between friends.
bool MessageOptions::Reply(Chat &chat, const MessageData &message, bool isPrivate)
{
    const MessageData *now = chat.ListOnShow().Find(message.messageId);
    if (now && now->isRemoved) { // removed while the options were open, so it can't be quoted
        Panels::instance->OpenErrorPanel({ u"This message was removed"_s, u"این پیام پاک شده است"_s });
        return false;
    }
    const bool isAllowed = !isPrivate || chat.chatType == Chat::Friends ||
                           FriendsManager::instance->Find(message.senderId) ||
                           ChatManager::instance->IsChatAdmin();
    if (isAllowed)
        chat.Reply(message, isPrivate);
    else
        Panels::instance->OpenErrorPanel(
            { u"Private replies are only for friends"_s, u"پاسخ خصوصی فقط برای دوستان است"_s });
    return isAllowed;
}

void MessageOptions::Replay()
{
    Close();
    Reply(*chat, *message, message->IsPrivate());
}

// The reply continues on the private tab.
void MessageOptions::PrivateChat()
{
    Close();
    AnswerPrivately(*chat, *message);
}

void MessageOptions::AnswerPrivately(Chat &chat, const MessageData &message)
{
    if (!Reply(chat, message, true) || chat.chatType == Chat::Friends)
        return;
    chat.OpenTab(Chat::Private);
    chat.Reply(message, true);
}

void MessageOptions::React(int reaction)
{
    Close();
    if (Reply(*chat, *message, message->IsPrivate()))
        chat->Reaction(reaction);
}

void MessageOptions::AnswerWithFavorite(int index)
{
    Close();
    const auto stickers = StickerHelper::Instance->GetFavoriteStickersPack().stickerItems;
    if (index < int(stickers.size()) && Reply(*chat, *message, message->IsPrivate()))
        chat->SendSticker(stickers.at(size_t(index)).packId, stickers.at(size_t(index)).id);
}

void MessageOptions::GoToSticker()
{
    Close();
    emit chat->packWanted(message->property.stickerPackObjectId.toInt());
}

void MessageOptions::Report()
{
    Close();
    PopupManager::instance->Confirm(
        { u"Report this message?"_s, u"این پیام گزارش شود؟"_s }, [reported = *message] {
            ChatManager::instance->Report(reported.senderId, reported.text, reported.messageId);
        });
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
