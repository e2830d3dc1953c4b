#include "OnlineHokmHelper.h"
#include "OnlineTableBar.h"
#include "OnlineUIHelper.h"
#include "QuickChat.h"
#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "net/services/chat/VexaNetworkChat.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameMode.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Clips.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int WarningPing = 400, ErrorPing = 800; // milliseconds

QColor ToneOf(int ping)
{
    return ping < 0 || ping > ErrorPing ? QColor(255, 0, 0)
           : ping > WarningPing         ? QColor(255, 235, 4)
                                        : QColor(0, 255, 0);
}

// Calls the job with the player's seat, if he has one.
template <class Job>
void WithSeatOf(const QString &playerId, Job job)
{
    if (const int seat = OnlineHokmHelper::Instance->GetLocalIndex(playerId); seat >= 0)
        job(*HokmGameManger::Instance->hokmUIHelper->players.at(seat)->basePlayer);
}

}

// --- the players at the table

// Covers the table, which can't be touched while it catches up as fast as possible.
void OnlineUIHelper::ShowSyncingUI(bool state)
{
    syncingWaitBackground->SetActive(state);
}

void OnlineUIHelper::ShowOtherPlayerSyncingUI(bool state, const QString &playerId)
{
    WithSeatOf(playerId, [state](BasePlayer &seat) { seat.ShowOtherPlayerSyncingUI(state); });
}

void OnlineUIHelper::ResetOtherPlayerSyncingUI()
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    if (!view)
        return; // there was no game yet
    for (const auto &player : view->players)
        player->basePlayer->ShowOtherPlayerSyncingUI(false);
}

void OnlineUIHelper::ShowLowConnectionUI(bool state, const QString &playerId)
{
    WithSeatOf(playerId, [state](BasePlayer &seat) { seat.ShowLowConnectionUI(state); });
}

void OnlineUIHelper::ShowEmojiReaction(int emojiIndex, const QString &playerId)
{
    QuickChat::Instance->ShowEmojiReaction(emojiIndex, OnlineHokmHelper::Instance->GetLocalIndex(playerId));
}

void OnlineUIHelper::ShowTextReaction(int chatIndex, const QString &playerId)
{
    QuickChat::Instance->ShowTextReaction(chatIndex, OnlineHokmHelper::Instance->GetLocalIndex(playerId));
}

void OnlineUIHelper::ShowInGameMessage(int id, const QString &playerId)
{
    QuickChat::Instance->ShowInGameMessage(id, OnlineHokmHelper::Instance->GetLocalIndex(playerId));
}

// --- beside the cards

void OnlineUIHelper::SetPing(int milliseconds)
{
    if (!VexaNetworkRealTime::IsConnected() && !VexaNetworkChat::CanChat()) {
        ping = u"..."_s;
        return;
    }
    ping = milliseconds < 0 ? u"DC"_s : QString::number(milliseconds);
    pingTone = ToneOf(milliseconds);
}

void OnlineUIHelper::OnClickPingInOnlineMenu()
{
    if (VexaNetworkRealTime::IsConnected())
        ShowPopupUI(
            { u"The server answers in %1 ms"_s.arg(ping.value()),
              u"پاسخ سرور %1 میلی‌ثانیه طول می‌کشد"_s.arg(ping.value()) });
}

void OnlineUIHelper::SetOnlinePlayerInfoPopupText(int players, int rooms, int playersInChat,
                                                  int playersInRooms)
{
    const auto fill = [=](const QString &lines) {
        const auto grouped = [](int count) { return NumberExtensionsUtil::Grouped(count); };
        return lines.arg(grouped(players), grouped(rooms), grouped(playersInRooms), grouped(playersInChat));
    };
    onlinePlayersInfoText->SetWords({ fill(u"Players online: %1\nTables: %2\n"
                                           "Players at the tables: %3\nPlayers in the chat: %4"_s),
                                      fill(u"بازیکنان آنلاین: %1\nمیزها: %2\n"
                                           "بازیکنان سر میزها: %3\nبازیکنان در گفتگو: %4"_s) });
}

void OnlineUIHelper::OnClickOnlinePlayersInOnlineMenu()
{
    if (!onlinePlayersInfoText->en.value().isEmpty())
        onlinePlayersInfo->PlayFromStart();
}

void OnlineUIHelper::SetPlayersCountInRoom(int, int players, const QString &roomName)
{
    if (const auto card = OnlineUIManager::Instance->CardOf(roomName))
        card->ShowOnlinePlayers(players);
}

void OnlineUIHelper::SetAllPlayersUI(int players, int)
{
    OnlineUIManager::Instance->allPlayers = players;
}

// The table's header is updated when the game starts.
void OnlineUIHelper::SetInGameInfo(int winCondition, int playerCount, bool isCustom, bool hasPrice)
{
    const auto &map = OnlineEntry::Current().map;
    if (isCustom) {
        CustomRoomHelper::Instance->SetCurrentInfo(winCondition, playerCount);
    }
    if (hasPrice && map)
        OnlineHokmHelper::Instance->PayPrice(*map, {}, true);
}

void OnlineUIHelper::ShowQuickChat(bool on)
{
    Bar()->needsVip = !VipManager::VIP() && !VipManager::VIPm();
    Bar()->emojiBtn->SetActive(on && !OnlineHokmHelper::CheckIsVisitor());
    if (!on && QuickChat::Instance->emojiPanel)
        QuickChat::Instance->emojiPanel->SetActive(false);
}

void OnlineUIHelper::SetVisitorCardIndexes(int frontCardIndex, int backCardIndex)
{
    Preferences::SetInt(u"selectedfrontcardid"_s, frontCardIndex);
    ShopManager::instance->SetBackCards(backCardIndex);
}

// The shop knows the player's own design.
void OnlineUIHelper::ResetCardIndexes()
{
    ShopManager::instance->LoadShopData(true);
}

void OnlineUIHelper::ResetFlags()
{
    const auto table = HokmGameManger::Instance;
    if (table->leader == OnlineHokmHelper::Instance && !OnlineHokmHelper::Instance->IsEnding()) {
        // He can lose his seat while he is choosing a reaction or looking at another player.
        ShowQuickChat(false);
        OnlineHokmHelper::Instance->seatSheet->SetActive(false);
        table->leader->Stop();
        table->leader = nullptr;
        table->ResetTable();
        ResetDuel();
        Bar()->SetActive(false);
    }
    OnlineUIManager::Instance->RestUIPlayers();
}
