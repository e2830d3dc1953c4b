#include "OnlineGameManager.h"

#include "CustomRoomHelper.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "OnlineVipUIHelper.h"
#include "OnlineWaitUIHelper.h"
#include "ads/VideoAddHelper.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/records/Record.h"
#include "platform/services/Analytics.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/rating/RateUsHelper.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/VipManager.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int FourPlayerTable = 3; // as the rejoin data names it
constexpr float VipEntrance = 3;   // seconds

bool HasVipAccess(const OnlineGameModeInfo &map)
{
    return (VipManager::VIP() && map.VIP) || (VipManager::VIPm() && map.VIPm) || map.ignoreVip;
}

// A subscription opens it, or it is a list of rooms for everybody.
bool IsVipMap(const OnlineGameModeInfo &map)
{
    return map.VIP || map.VIPm || map.ignoreVip;
}

}

bool OnlineGameManager::IsConnected(const OnlineGameModeInfo &map) const
{
    if (!map.isVexaNetworkRoom || VexaNetworkRealTime::IsConnected())
        return true;
    Panels::instance->ShowNotice(Phrase::NoServer);
    return false;
}

void OnlineGameManager::SetRejoinMode(MapType localMapType)
{
    const bool isDuel = localMapType == MapType::Duel;
    OnlineHokmHelper::RejoinRoomType = int(isDuel ? RoomType::Duel : RoomType::Normal);
    OnlineHokmHelper::RejoinGameMode = isDuel ? OnlineHokmHelper::DuelTable : FourPlayerTable;
}

// Nothing of the last game stays on the table.
void OnlineGameManager::ResetFlags()
{
    OnlineUIManager::Instance->RestUIPlayers();
    OnlineUIHelper::Instance->ResetFlags();
}

void OnlineGameManager::TakeMap(const QString &mapId, const std::shared_ptr<OnlineGameModeInfo> &map,
                                const Ref<OnlineGameMode> &card)
{
    info = map;
    activeGameMode = card;
    gameMode = mapId;
    OnlineHokmHelper::VexaNetworkRoom = map->isVexaNetworkRoom;
    OnlineHokmHelper::RejoinMapName = map->id;
    OwnPlayer::instance->gameMode = GameMode::Online;
    OwnPlayer::instance->SetMapBackground(map->mapSprite, map->mapColor);
    OnlineVipUIHelper::Instance->SetVipOptions(*map);
    ResetFlags();
    SetRejoinMode(map->LayoutType());
    // Whoever plays again is asked nothing about the last game.
    VideoAddHelper::Instance->lastGame.reset();
    RateUsHelper::Instance->Postpone();
}

void OnlineGameManager::SelectGameMode(const QString &mapId, const std::shared_ptr<OnlineGameModeInfo> &map,
                                       const Ref<OnlineGameMode> &card,
                                       const std::optional<TableInvitation> &invitation, bool fromClan)
{
    if (!IsConnected(*map))
        return;
    TakeMap(mapId, map, card);
    OnlineHokmHelper::SetRoomType(map->VIP || map->ignoreVip ? RoomType::Vip : RoomType::Normal);
    if (fromClan)
        return;
    if (invitation)
        FollowInvitation(*invitation);
    else if (IsVipMap(*map))
        EnterVipRoom();
    else if (OnlineHokmHelper::Instance->PayPrice(*map, {}, true))
        Match();
}

// To the friend's own room where it has a name; on the other maps to whoever plays there.
void OnlineGameManager::FollowInvitation(const TableInvitation &invitation)
{
    const auto own = CustomRoomHelper::Instance;
    const bool isOwnRoom = info->isCustom && info->isVexaNetworkRoom;
    if (isOwnRoom)
        own->InitRoom(invitation);
    const bool canPay = info->isCustom ? own->PayPrice(*info, invitation.room_fee)
                                       : OnlineHokmHelper::Instance->PayPrice(*info, {}, true);
    if (!canPay)
        return;
    if (!info->VIP && !info->ignoreVip)
        Match();
    else if (!HasVipAccess(*info))
        RefuseVip();
    else if (isOwnRoom)
        own->JoinCustomRoom();
    else if (info->isVexaNetworkRoom)
        OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
            { .name = invitation.room_name, .password = invitation.pass, .id = invitation.room_id });
}

void OnlineGameManager::EnterVipRoom()
{
    if (!HasVipAccess(*info))
        return RefuseVip();
    const auto table = OnlineHokmHelper::Instance;
    const PurchaseType store = VexaServicesSetting::CurrentPurchaseType();
    if (store == PurchaseType::cafebazaar || store == PurchaseType::myket) {
        if (table->PayPrice(*info, {}, true))
            Match();
    } else if (info->mapType != MapType::Duel && info->subMapType != MapType::Duel) {
        StartTask(entering, Join_VIP_Lobby());
    } else if (table->PayPrice(*info, {}, true) && info->isVexaNetworkRoom) {
        StartTask(entering, OnlineHokmHelper::VexaNetworkJoinDuelVIP(gameMode, info->ignoreVip));
    }
}

// For the analytics.
void OnlineGameManager::TellStart() const
{
    const std::map<QString, QString> start{ { u"status"_s, u"Start"_s },
                                            { u"step"_s, u"StartGame"_s },
                                            { u"mode"_s, u"Online"_s },
                                            { u"map"_s, gameMode } };
    Analytics::Send(u"progression"_s, ToJson(start));
}

void OnlineGameManager::Match()
{
    TellStart();
    const auto waiting = OnlineWaitUIHelper::Instance;
    waiting->DisableWaitRoomData();
    OnlineUIManager::Instance->WaitPageController(true, { u"Finding game"_s, u"در جستجوی بازی"_s });
    if (!info->isVexaNetworkRoom)
        return waiting->SetUIPlayerPlaces();
    if (info->mapType == MapType::Duel)
        OnlineHokmHelper::VexaNetworkJoinDuelRoom(gameMode);
    else
        OnlineHokmHelper::VexaNetworkJoinRoom(gameMode);
}

void OnlineGameManager::RefuseVip() const
{
    OnlineWaitUIHelper::Instance->CloseWaitingPanel(); // which a friend's invitation has opened
    const QString needed = info->VIPm ? u"VIP"_s : u"VIP+"_s;
    Panels::instance->ShowNotice({ u"You Don't Have %1 Account"_s.arg(needed),
                                   u"برای ورود به این میز نیاز به اشتراک %1 دارید"_s.arg(needed) });
    AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
}

void OnlineGameManager::SelectCustomGameMode(const QString &mapId,
                                             const std::shared_ptr<OnlineGameModeInfo> &map,
                                             const Ref<OnlineGameMode> &card)
{
    if (!IsConnected(*map))
        return;
    TakeMap(mapId, map, card);
    OnlineHokmHelper::SetRoomType(RoomType::Custom);
    OnlineHokmHelper::RejoinFee = map->pay;
    OnlineHokmHelper::RejoinWinCondition = map->condiotion;
    OnlineHokmHelper::RejoinPlayerCount = map->playersCount;
    if (OwnPlayer::instance->Ticket < map->LowestFee()) {
        PlayerPanels::instance->OpenPopup(PlayerPanels::instance->notEnoughTickets);
        AudioManager::instance->PlayAudioEffect(AudioManager::dontPlay);
    } else if (VipManager::VIP() || map->ignoreVip) {
        StartTask(entering, Join_VIP_Lobby());
    } else {
        RefuseVip();
    }
}

Task OnlineGameManager::Join_VIP_Lobby()
{
    if (!info->ignoreVip) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        co_await Seconds(VipEntrance);
    }
    if (info->isVexaNetworkRoom)
        OnlineHokmHelper::VexaNetworkJoinLobby();
}
