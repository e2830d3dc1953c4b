#include "OnlineHokmHelper.h"

#include "OnlineTableBar.h"
#include "OnlineUIHelper.h"
#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "hokm/rooms/RoomMetaData.h"
#include "look/Label.h"
#include "look/Popup.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/visitors/OnlineVisitorUIHelper.h"
#include "online/voice/GameVoice.h"
#include "player/BasePlayer.h"
#include "player/GameAnalyticsUtil.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

using namespace Qt::StringLiterals;

// Also runs when the player returns to a running game.
Task OnlineHokmHelper::InitStartGame(RoomMetaData room, std::vector<RoomOnlinePlayer> players)
{
    const auto table = HokmGameManger::Instance;
    table->leader = this;
    CustomRoomHelper::Instance->ApplyRoom(room);
    if (!CheckIsVisitor())
        Guarded(this, [this] { PayRoomCost(RoomId()); });
    OnlineWaitUIHelper::Instance->CloseWaitForStart();
    Popup::CloseAll(); // the player may have opened something meanwhile
    emit OnlineGameManager::Instance->SitsDown();
    table->ResetTable();
    table->hokmUIHelper->watched = CheckIsVisitor();
    table->hokmUIHelper->player01Lucky.SetActive(false); // the room deals the cards
    SeatPlayers(room, players);
    ShowHeader(room);
    table->hokmUIHelper->SetupNewHokmPanel(room.SarasNarasType == SarasNarasType::OnlySarasNarasKhalTypes);
    OnlineUIHelper::Instance->ResetDuel();
    InitNewRound();
    if (room.HavePlayerVoice && !CheckIsVisitor())
        GameVoice::Instance->SetVoice();
    co_return;
}

QString OnlineHokmHelper::RoomId()
{
    const auto room = VexaNetworkRealTime::CurrentRoom();
    return room ? room->Id() : QString();
}

void OnlineHokmHelper::ShowHeader(const RoomMetaData &room)
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    const auto &map = OnlineEntry::Current().map;
    view->SetIngameNameCity(LanguageManager::Choose(map->name, map->nameFa), room.RoomCondition);
    view->SetFeeUi(map->pay, map->CoinFee);
    HokmGameManger::Instance->SetGameWinCondition(room.RoomCondition);
    OwnPlayer::instance->SetMapBackground(map->mapSprite, map->mapColor);
    const auto bar = OnlineUIHelper::Instance->Bar();
    bar->SetActive(true);
    bar->roomId->SetText(RoomId().left(4).toUpper());
    OnlineUIHelper::Instance->ShowQuickChat(true);
}

// A room is paid for once, even if the player returns to it. Until he has won, it counts as lost.
void OnlineHokmHelper::PayRoomCost(const QString &roomId)
{
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    const bool isPaid = Paid.Contains(roomId);
    PayPrice(map, roomId, false);
    if (isPaid)
        return;
    OwnPlayer::instance->IncreaseGameModeOnlineLose(map.id);
    Paid.Add(roomId);
}

bool OnlineHokmHelper::PayPrice(const OnlineGameModeInfo &info, const QString &roomId, bool check)
{
    const auto manager = OwnPlayer::instance;
    const bool isPaid = Paid.Contains(roomId);
    const int price = check ? info.LowestFee() : info.pay;
    if (const int owned = info.CoinFee ? manager->Coin : manager->Ticket - manager->TicketBlock;
        !isPaid && owned < price) {
        RefuseToPay(info.CoinFee, price);
        return false;
    }
    manager->tableFee = info.pay; // also needed after a restart
    manager->tableCup = info.cupReward;
    if (!check && !isPaid)
        Pay(info, roomId);
    return true;
}

void OnlineHokmHelper::Pay(const OnlineGameModeInfo &info, const QString &roomId)
{
    const auto manager = OwnPlayer::instance;
    const QString sink = info.isCustom ? u"%1_%2"_s.arg(info.id).arg(info.pay) : info.id;
    if (info.CoinFee)
        manager->DecreaseCoin(info.pay, sink);
    else
        manager->DecreaseTicket(info.pay, sink);
    GameAnalyticsUtil::NewResourceEvent(GAResourceFlowType::Sink,
                                        info.CoinFee ? GameAnalyticsCurrencyType::Coin
                                                     : GameAnalyticsCurrencyType::Ticket,
                                        float(info.pay), u"StartGame"_s, AnalyticsName());
    Paid.Add(roomId);
    PlayerData::Save(u"room_id"_s, roomId); // for the server's records
    const auto forget = [] { PlayerData::Save(u"room_id"_s, u"null"_s); };
    manager->SaveOnline(forget, forget);
}

void OnlineHokmHelper::RefuseToPay(bool inCoins, int price)
{
    const auto ui = PlayerPanels::instance;
    OnlineWaitUIHelper::Instance->CloseWaitingPanel();
    if (!inCoins && OwnPlayer::instance->Ticket >= price)
        Panels::instance->ShowNotice(
            { u"Some of your tickets are reserved for an avatar auction"_s,
              u"بخشی از بلیت‌هایت برای حراج چهره نگه داشته شده است"_s });
    ui->OpenPopup(inCoins ? ui->notEnoughMoney : ui->notEnoughTickets);
    AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
}

void OnlineHokmHelper::SeatPlayers(const RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players)
{
    const auto table = HokmGameManger::Instance;
    const QString own = PlayerData::OwnId();
    std::vector<QString> ids;
    for (const RoomOnlinePlayer &player : players)
        ids.push_back(player.PlayerId);
    const bool duel = IsDuel();
    order = duel ? SeatOrder::OfTwo(ids, own) : SeatOrder::OfFour(room.PlayerPositionType, ids, own);
    table->SetPlayersCount(duel ? 2 : 4);
    for (const RoomOnlinePlayer &player : players) {
        if (const int seat = GetLocalIndex(player.PlayerId); seat >= 0)
            SeatPlayer(seat, player, room.HaveFirstPlayAi);
    }
    if (!table->hokmUIHelper->watched)
        return;
    for (size_t i = 0; i < room.OrderedRoomOnlinePlayers.size(); ++i)
        OnlineVisitorUIHelper::Instance->PlayerSetupEndGamePanelVisitor(
            int(i), room.OrderedRoomOnlinePlayers[i], room);
}

// The room may hide which players are computer players.
void OnlineHokmHelper::SeatPlayer(int seat, const RoomOnlinePlayer &player, bool hidesBots)
{
    const auto table = HokmGameManger::Instance;
    HokmSeat &state = table->seats.at(seat);
    state.id = player.PlayerId;
    state.name = player.Name;
    state.isBot = player.PlayerType == OnlinePlayerType::Bot && !hidesBots;
    const auto widget = table->hokmUIHelper->players.at(seat)->basePlayer;
    if (!widget->playerDC)
        Instantiate<SceneObject>(seatMarks, widget);
    widget->PlayerSetup(PlayerLook::Of(player));
    widget->playerIndex = seat;
    widget->ShowBot(state.isBot || CheckPurchase(seat));
}

// In this store's builds opponents always look like computer players.
bool OnlineHokmHelper::CheckPurchase(int seat)
{
    return VexaServices::Setting().publisher == Publisher::cafebazaar &&
           HokmGameManger::Instance->seats.at(seat).teamName == u"B"_s;
}
