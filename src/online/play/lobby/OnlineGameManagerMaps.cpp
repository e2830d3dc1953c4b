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

constexpr float VipEntrance = 3; // seconds

const OnlineGameModeInfo &Chosen()
{
    return *OnlineEntry::Current().map;
}

bool HasVipAccess(const OnlineGameModeInfo &map)
{
    return (VipManager::VIP() && map.VIP) || (VipManager::VIPm() && map.VIPm) || map.ignoreVip;
}

// Whether the map needs a subscription, or has a list of rooms for everybody.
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

// Clears the table of the last game.
void OnlineGameManager::ResetFlags()
{
    OnlineUIManager::Instance->RestUIPlayers();
    OnlineUIHelper::Instance->ResetFlags();
}

void OnlineGameManager::TakeMap(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    OnlineEntry::Current().map = map;
    OnlineEntry::Current().hasBegun = map->isVexaNetworkRoom;
    OwnPlayer::instance->gameMode = GameMode::Online;
    OwnPlayer::instance->SetMapBackground(map->mapSprite, map->mapColor);
    OnlineVipUIHelper::Instance->SetVipOptions(*map);
    ResetFlags();
    // Players who start another game aren't asked about the last one.
    VideoAddHelper::Instance->lastGame.reset();
    RateUsHelper::Instance->Postpone();
}

void OnlineGameManager::SelectGameMode(const std::shared_ptr<OnlineGameModeInfo> &map,
                                       const std::optional<TableInvitation> &invitation)
{
    if (!IsConnected(*map))
        return OnlineWaitUIHelper::Instance->CloseWaitingPanel(); // opened by a friend's invitation
    TakeMap(map);
    if (invitation)
        FollowInvitation(*invitation);
    else if (IsVipMap(*map))
        EnterVipRoom();
    else if (OnlineHokmHelper::Instance->PayPrice(*map, {}, true))
        Match();
}

// Only maps with a list of rooms lead to the friend's own room. On the others, the player joins any game.
void OnlineGameManager::FollowInvitation(const TableInvitation &invitation)
{
    const auto own = CustomRoomHelper::Instance;
    const bool isOwnRoom = Chosen().isCustom && Chosen().isVexaNetworkRoom;
    if (isOwnRoom)
        own->InitRoom(invitation);
    const bool canPay = Chosen().isCustom ? own->PayPrice(Chosen(), invitation.room_fee)
                                          : OnlineHokmHelper::Instance->PayPrice(Chosen(), {}, true);
    if (!canPay)
        return;
    if (!Chosen().VIP && !Chosen().ignoreVip)
        Match();
    else if (!HasVipAccess(Chosen()))
        RefuseVip();
    else if (isOwnRoom)
        own->JoinCustomRoom();
    else if (Chosen().isVexaNetworkRoom)
        OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(
            { .name = invitation.room_name, .password = invitation.pass, .id = invitation.room_id });
}

void OnlineGameManager::EnterVipRoom()
{
    if (!HasVipAccess(Chosen()))
        return RefuseVip();
    const auto table = OnlineHokmHelper::Instance;
    const PurchaseType store = VexaServicesSetting::CurrentPurchaseType();
    if (store == PurchaseType::cafebazaar || store == PurchaseType::myket) {
        if (table->PayPrice(Chosen(), {}, true))
            Match();
    } else if (Chosen().mapType != MapType::Duel && Chosen().subMapType != MapType::Duel) {
        StartTask(entering, Join_VIP_Lobby());
    } else if (table->PayPrice(Chosen(), {}, true) && Chosen().isVexaNetworkRoom) {
        StartTask(entering, OnlineHokmHelper::VexaNetworkJoinDuelVIP(Chosen().id, Chosen().ignoreVip));
    }
}

// For the analytics.
void OnlineGameManager::TellStart() const
{
    const std::map<QString, QString> start{ { u"status"_s, u"Start"_s },
                                            { u"step"_s, u"StartGame"_s },
                                            { u"mode"_s, u"Online"_s },
                                            { u"map"_s, Chosen().id } };
    Analytics::Send(u"progression"_s, ToJson(start));
}

void OnlineGameManager::Match()
{
    TellStart();
    const auto waiting = OnlineWaitUIHelper::Instance;
    waiting->DisableWaitRoomData();
    OnlineUIManager::Instance->WaitPageController(true, { u"Looking for a game…"_s, u"در جستجوی بازی…"_s });
    if (!Chosen().isVexaNetworkRoom)
        return waiting->SetUIPlayerPlaces();
    if (Chosen().mapType == MapType::Duel)
        OnlineHokmHelper::VexaNetworkJoinDuelRoom(Chosen().id);
    else
        OnlineHokmHelper::VexaNetworkJoinRoom(Chosen().id);
}

void OnlineGameManager::RefuseVip() const
{
    OnlineWaitUIHelper::Instance->CloseWaitingPanel(); // opened by a friend's invitation
    const QString needed = Chosen().VIPm ? u"VIP"_s : u"VIP+"_s;
    Panels::instance->ShowNotice(
        { u"You need %1 for this table"_s.arg(needed), u"برای این میز اشتراک %1 لازم داری"_s.arg(needed) });
    AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
}

void OnlineGameManager::SelectCustomGameMode(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    if (!IsConnected(*map))
        return;
    TakeMap(map);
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
    if (!Chosen().ignoreVip) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        co_await Seconds(VipEntrance);
    }
    if (Chosen().isVexaNetworkRoom)
        OnlineHokmHelper::VexaNetworkJoinLobby();
}
