#include "QuickChat.h"

#include "ChatMsgBtn.h"
#include "OnlineHokmHelper.h"
#include "core/util/EnumerableUtil.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/room/RoomDataUtil.h"
#include "platform/GameTime.h"
#include "player/BasePlayer.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr double Breath = 1.2; // seconds between two messages of a player

const std::vector<ChatEmojiModel> &Emojis()
{
    static const std::vector<ChatEmojiModel> emojis = [] {
        std::vector<ChatEmojiModel> list;
        for (const char *name : { "laugh", "cool", "wow", "cry", "angry", "tea", "rose", "nazar" })
            list.push_back({ int(list.size()), Sprite(u"reactions/"_s + QLatin1StringView(name)) });
        return list;
    }();
    return emojis;
}

const std::vector<ChatMessageModel> &Messages()
{
    return OnlineUIManager::Instance->chatMessageModels;
}

Ref<BasePlayer> PlayerAt(int seat)
{
    return HokmGameManger::Instance->hokmUIHelper->players.at(seat)->basePlayer;
}

}

void QuickChat::OpenEmojiPanel()
{
    Panels::instance->OpenPopup(emojiPanel);
    if (emojiListParent->Children().empty())
        CreateChatList();
    vipChatBlock->SetActive(!VipManager::VIP() && !VipManager::VIPm());
    const auto &map = OnlineEntry::Current().map;
    for (const auto &button : chatListParent->FindAll<ChatMsgBtn>())
        button->SetActive(map && button->messageModel.IsFor(*map));
}

void QuickChat::CreateChatList()
{
    for (const ChatMessageModel &message : Messages())
        Instantiate<ChatMsgBtn>(chatButton, chatListParent)->ChatInit(message);
    for (const ChatEmojiModel &emoji : Emojis())
        Instantiate<ChatMsgBtn>(emojiButton, emojiListParent)->EmojiInit(emoji);
}

void QuickChat::ShowEmoji(const ChatEmojiModel &emoji)
{
    emojiPanel->SetActive(false);
    if (!MaySpeak(0))
        return;
    PlayerAt(0)->ShowReaction(emoji.picture);
    RoomDataUtil::SendEmojiReaction(emoji.Id);
}

// Shown when it comes back from the room, which also sends it to the player's own seat.
void QuickChat::ShowTextEmoji(const ChatMessageModel &message)
{
    emojiPanel->SetActive(false);
    if (GameTime::Now() - spoke[0] >= Breath)
        RoomDataUtil::SendInGameMessage(message.Id);
}

bool QuickChat::MaySpeak(int seat)
{
    if (seat < 0 || GameTime::Now() - spoke.at(seat) < Breath)
        return false;
    spoke[seat] = GameTime::Now();
    return true;
}

void QuickChat::ShowEmojiReaction(int id, int seat)
{
    const auto *emoji = EnumerableUtil::First(Emojis(), &ChatEmojiModel::Id, id);
    if (emoji && MaySpeak(seat))
        PlayerAt(seat)->ShowReaction(emoji->picture);
}

void QuickChat::ShowTextReaction(int index, int seat)
{
    if (index >= 0 && size_t(index) < Messages().size() && MaySpeak(seat))
        PlayerAt(seat)->ShowReaction(Messages()[index].texts);
}

void QuickChat::ShowInGameMessage(int id, int seat)
{
    const auto message = std::ranges::find(Messages(), id, &ChatMessageModel::Id);
    ShowTextReaction(message == Messages().end() ? -1 : int(message - Messages().begin()), seat);
}

#include "moc_QuickChat.cpp"
