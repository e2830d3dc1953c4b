#include "OnlineWaitUIHelper.h"

#include "CategoryManager.h"
#include "OnlineGameManager.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "net/services/rooms/RealTimePlayer.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/SavedSeat.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/play/table/SeatOrder.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void OnlinePlayer::Remove()
{
    RoomDataUtil::SendRemovePlayerFromWaitPanel(playerID);
}

void OnlineWaitUIHelper::Created()
{
    Instance = this;
    On(waitPanel, &SceneObject::ActiveChanged,
       [this] { OwnPlayer::instance->waitsForOthers = waitPanel->ActiveSelf(); });
}

void OnlineWaitUIHelper::ResetUIPlayers(const RoomMetaData &room, const RoomPlayersData &)
{
    playersCount = 0;
    SetWaitingRoomData(room);
    SetUIPlayerPlaces();
    for (size_t i = 1; i < waitPlayers.size(); ++i) // the player stays visible when he changes rooms
        waitPlayers.at(i)->avatar = false;
}

void OnlineWaitUIHelper::SetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players,
                                     const RoomOnlinePlayer &player, bool isMe, bool canRemove,
                                     bool isCreator)
{
    if (++playersCount > OnlineGameManager::Instance->maxPlayersPerRoom)
        return;
    SetUIPlayerPlaces();
    SetRemainingPlayers(room, players);
    const auto seat = isMe
                          ? waitPlayers.begin()
                          : std::find_if(waitPlayers.begin() + !waitPlayers.empty(), waitPlayers.end(),
                                         [](const auto &each) { return each->avatarPlace && !each->avatar; });
    if (seat == waitPlayers.end())
        return;
    (*seat)->playerID = player.PlayerId;
    (*seat)->level = player.Level;
    (*seat)->canRemove = canRemove;
    (*seat)->isCreator = isCreator;
    (*seat)->basePlayer->PlayerSetup(PlayerLook::Of(player));
    (*seat)->avatar = true;
}

void OnlineWaitUIHelper::ResetUIPlayer(const RoomMetaData &room, const RoomPlayersData &players,
                                       const QString &id)
{
    playersCount = std::max(0, playersCount - 1);
    SetRemainingPlayers(room, players);
    for (const auto &seat : waitPlayers) {
        if (seat->playerID == id)
            seat->avatar = false;
    }
}

void OnlineWaitUIHelper::SetRemainingPlayers(const RoomMetaData &room, const RoomPlayersData &players)
{
    const int missing = OnlineGameManager::Instance->maxPlayersPerRoom - playersCount;
    canStart = false;
    if (playersCount == 0)
        return;
    canCancel = missing > 0 || canCancel; // somebody may have left
    if (missing > 0)
        return ShowMessage(missing == 1 ? Words{ u"One more player…"_s, u"یک بازیکن دیگر…"_s }
                                        : Words{ u"Waiting for %1 players"_s.arg(missing),
                                                 u"در انتظار %1 بازیکن"_s.arg(missing) });
    if (!room.StartRoomManually)
        return ShowReadyGameUI();
    const auto *me = RoomDataUtil::Find(players.OnlinePlayers, VexaNetworkRealTime::LocalPlayer()->Id);
    canStart = me && me->FirstJoinOrder == 1;
    ShowMessage({ u"Waiting for\r\nthe start"_s, u"در انتظار شروع بازی"_s });
}

// Some rooms form teams as players join, most only when all are there. Once the teams are known, the player's
// partner, or the free seat for one, is shown next to him.
void OnlineWaitUIHelper::ShowTeams(const RoomMetaData &room, std::vector<RoomOnlinePlayer> players)
{
    teamsKnown = !isDuel && !waitPlayers.empty() && room.PlayerPositionType != PlayerPositionType::None;
    if (!teamsKnown)
        return;
    std::ranges::sort(players, {}, [](const RoomOnlinePlayer &player) {
        return std::pair(player.FirstJoinOrder, player.PlayerId);
    });
    std::vector<QString> ids;
    for (const RoomOnlinePlayer &player : players)
        ids.push_back(player.PlayerId);
    const QString id =
        SeatOrder::OfFour(room.PlayerPositionType, ids, waitPlayers.at(0)->playerID).seats.at(2);
    const auto others = waitPlayers.begin() + 1;
    const auto partner = std::find_if(others, waitPlayers.end(), [&](const auto &seat) {
        return id.isEmpty() ? !seat->avatar : seat->avatar && seat->playerID == id;
    });
    int opponent = 2;
    for (auto seat = others; seat != waitPlayers.end(); ++seat)
        (*seat)->place = seat == partner ? 1 : opponent++;
}

// In a duel, the two players sit opposite each other.
void OnlineWaitUIHelper::SetUIPlayerPlaces()
{
    isDuel = OnlineHokmHelper::IsDuel();
    for (size_t i = 0; i < waitPlayers.size(); ++i)
        waitPlayers.at(i)->avatarPlace = !isDuel || i == 0 || i == 3;
}

void OnlineWaitUIHelper::DisableUIPlayerPlaces()
{
    for (const auto &seat : waitPlayers)
        seat->avatarPlace = false;
    canStart = false;
}

void OnlineWaitUIHelper::ResetRemoveButton(bool canRemovePlayer)
{
    for (const auto &seat : waitPlayers)
        seat->canRemove = canRemovePlayer;
}

void OnlineWaitUIHelper::SetWaitingRoomData(const RoomMetaData &room)
{
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    inRoom = true;
    roomNameEn = map.name;
    roomNameFa = map.nameFa;
    condition = map.condiotion;
    fee = map.pay;
    coinFee = map.CoinFee;
    cups = map.cupReward;
    canInvite = !room.HaveFirstPlayAi && !map.IsDuel(); // friends can't be invited to a duel
}

void OnlineWaitUIHelper::ShowMessage(const Words &words)
{
    textEn = words.en;
    textFa = words.fa;
}

void OnlineWaitUIHelper::OpenWaitingPanel()
{
    inRoom = inRoom && VexaNetworkRealTime::InRoom();
    loading = true;
    canCancel = true;
    waitPanel->SetActive(true);
}

void OnlineWaitUIHelper::CloseWaitingPanel()
{
    OnlineEntry::Current().isDirect = false; // if he was refused, he is in the lobby now
    waitPanel->SetActive(false);
    for (auto *shown : { &canStart, &canInvite, &inRoom, &teamsKnown })
        *shown = false;
    OnlineUIManager::Instance->CloseWaitingFriendListPanel();
    const auto lobby = CategoryManager::Instance;
    if (lobby->categoryScroll && lobby->categoryScroll->ActiveInScene())
        lobby->PlayCategoryAnimation(false);
}

Task OnlineWaitUIHelper::CloseAfter(float seconds)
{
    for (auto *shown : { &loading, &canCancel, &inRoom })
        *shown = false;
    waitPanel->SetActive(true);
    co_await Seconds(seconds);
    CloseWaitingPanel();
}

void OnlineWaitUIHelper::CloseWaitForStart()
{
    waitPanel->SetActive(false);
    for (auto *shown : { &canInvite, &inRoom, &teamsKnown })
        *shown = false;
}

void OnlineWaitUIHelper::ShowReadyGameUI()
{
    ResetRemoveButton(false);
    canStart = false;
    canCancel = false;
    ShowMessage(
        { u"Getting the game\r\nready..."_s, u"در حال آماده‌سازی \r\nبازی..."_s });
}

void OnlineWaitUIHelper::ShowRoomIsFullUI()
{
    const auto lobby = OnlineUIManager::Instance;
    DisableUIPlayerPlaces();
    lobby->WaitPageController(false, { u"The table is full!"_s, u"این میز پر شده است!"_s }, 2);
    OwnPlayer::instance->SetMapBackground(PlayerPanels::instance->Mainbackground,
                                          PlayerPanels::instance->bgcolor);
    lobby->OpenOnlineGamePanel();
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    if (!map.VIP && !map.ignoreVip)
        return;
    lobby->OpenVipPanel();
    lobby->UpdateRoomList();
}

void OnlineWaitUIHelper::ClosingWaitPanel(bool inactive)
{
    OnlineHokmRoomManager::Instance->Dispose(inactive);
    OnlineUIHelper::Instance->OffSetting();
    if (!inactive)
        SavedSeat::Forget();
    OwnPlayer::instance->SetMapBackground(PlayerPanels::instance->Mainbackground,
                                          PlayerPanels::instance->bgcolor);
}

void OnlineWaitUIHelper::CancelWaitForPlay(bool inactive)
{
    ClosingWaitPanel(inactive);
    OnlineUIHelper::Instance->OpenOnlinePanel();
    OnlineUIManager::Instance->WaitPageController(false, { u"Cancelling…"_s, u"در حال لغو…"_s }, 1);
}

void OnlineWaitUIHelper::OnLeaveGameButtonClicked(bool needCoolDown)
{
    OnlineUIHelper::Instance->KickPlayerOut(false, needCoolDown, false);
    CloseWaitingPanel();
}

void OnlineWaitUIHelper::OnClickStartRoom()
{
    canStart = !RoomDataUtil::SendStartRoom();
}

#include "moc_OnlineWaitUIHelper.cpp"
