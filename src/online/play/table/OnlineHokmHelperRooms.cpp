#include "OnlineHokmHelper.h"

#include "core/util/DebugUtil.h"
#include "core/util/EventUtil.h"
#include "net/services/rooms/RealTimeRoomInfo.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/lobby/OnlineVipUIHelper.h"
#include "online/play/lobby/OnlineWaitUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "server/settings/VexaServicesSetting.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float VipEntrance = 3; // seconds

// Returns a room with the settings of the selected map.
OnlineGameModeData RoomOf(const QString &gameMode, RoomType roomType)
{
    const OnlineGameModeInfo &map = *OnlineEntry::Current().map;
    OnlineGameModeData room;
    room.roomType = roomType;
    room.gameMode = gameMode;
    room.publisher = NameOf(VexaServices::Setting().publisher);
    room.condition = map.condiotion;
    room.fee = map.pay;
    room.haveVisitor = map.haveVisitor;
    room.playersCount = map.playersCount;
    room.lastPredictRound = map.lastPredictRound;
    room.includeChances = map.includeChances;
    room.predictionFactor = map.predictionFactor;
    if (roomType != RoomType::Duel)
        room.predictionAmount = map.predictionAmount;
    room.startRoomManually = map.startRoomManually;
    room.isGameHistoryShuffleEnabled = map.isGameHistoryShuffleEnabled;
    room.aiSystemId = map.aiSystemId;
    room.haveVisitorVoice = map.haveVisitorVoice;
    room.categoryType = map.mapType;
    room.categorySubType = map.LayoutType();
    room.minCap = map.minCap;
    room.maxCap = map.maxCap;
    room.shuffleType = map.shuffleType;
    room.shuffleBestValue = map.shuffleBestValue;
    room.simulateShuffleRatio = map.simulateShuffleRatio;
    room.haveSarasAndNaras = map.haveSarasNarasTemp;
    room.sarasNarasType = map.sarasNarasType;
    room.havePlayerVoice = map.havePlayerVoiceTemp;
    room.isOpponentBot = map.isOpponentBot;
    room.isTournamentMap = map.isTournamentMap;
    room.botMinSpawnTimeInMs = map.botMinSpawnTimeInMs;
    room.botMaxSpawnTimeInMs = map.botMaxSpawnTimeInMs;
    room.RewardData = map.RewardData;
    return room;
}

// The type of the rooms that players open themselves.
RoomType ListedType()
{
    return OnlineEntry::Current().map->isCustom ? RoomType::Custom : RoomType::Vip;
}

// Errors are logged. The player learns of them through the room's events.
template <class Job>
void Try(const char *operation, const Job &job)
{
    try {
        job();
    } catch (const std::exception &failure) {
        DebugUtil::LogException(failure, "OnlineHokmHelper", operation);
    }
}

}

void OnlineHokmHelper::VexaNetworkJoinRoom(const QString &gameMode)
{
    Try("JoinOrCreateNormalRoom",
        [&] { OnlineCoreManager::Instance->FindNormalRandomRoom(RoomOf(gameMode, RoomType::Normal)); });
}

void OnlineHokmHelper::VexaNetworkJoinDuelRoom(const QString &gameMode)
{
    Try("JoinOrCreateNormalRoom",
        [&] { OnlineCoreManager::Instance->FindDuelRandomRoom(RoomOf(gameMode, RoomType::Duel)); });
}

void OnlineHokmHelper::VexaNetworkJoinOrCreateRoom(const RoomWish &wish)
{
    const QString gameMode = OnlineEntry::Current().map->id;
    EventUtil::SendEvent(u"Start:StartGame:Online:"_s + gameMode);
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
    if (IsDuel() && !wish.joinAsVisitor) // duels have no named rooms
        return;
    if (!wish.create) {
        OnlineUIManager::Instance->WaitPageController(true,
                                                      { u"Looking for a game…"_s, u"در جستجوی بازی…"_s });
        return VexaNetworkJoinVipRoom(wish);
    }
    OnlineUIManager::Instance->WaitPageController(
        true, { u"Opening the table…"_s, u"میز باز می‌شود…"_s });
    OnlineCoreManager::Instance->visitorPlayersCount = VisitorCount();
    auto room = RoomOf(gameMode, ListedType());
    room.password = wish.password;
    room.roomName = wish.name;
    VexaNetworkCreateVipRoom(room);
}

void OnlineHokmHelper::VexaNetworkCreateVipRoom(const OnlineGameModeData &room)
{
    Try("CreateVipRoom", [&] {
        if (room.roomType == RoomType::Custom)
            OnlineCoreManager::Instance->CreateCustomRoom(room);
        else
            OnlineCoreManager::Instance->CreateVipRoom(room);
    });
}

void OnlineHokmHelper::VexaNetworkJoinVipRoom(const RoomWish &wish)
{
    Try("JoinVipRoom", [&] {
        OnlineGameModeData room;
        room.gameMode = OnlineEntry::Current().map->id;
        room.password = wish.password;
        room.roomName = wish.id;
        room.wantsSeat = !wish.joinAsVisitor;
        room.roomType = ListedType();
        room.condition = OnlineEntry::Current().map->condiotion;
        room.fee = OnlineEntry::Current().map->pay;
        room.playersCount = OnlineEntry::Current().map->playersCount;
        OnlineCoreManager::Instance->JoinRoom(room);
    });
}

void OnlineHokmHelper::VexaNetworkJoinLobby()
{
    if (!VexaNetworkRealTime::IsConnected())
        return;
    OnlineUIManager::Instance->OpenVipPanel();
    OnlineUIManager::Instance->UpdateRoomList();
}

Task OnlineHokmHelper::VexaNetworkJoinDuelVIP(QString gameMode, bool ignoreVip)
{
    if (!ignoreVip) {
        AudioManager::instance->PlayAudioEffect(AudioManager::vipEnter);
        co_await Seconds(VipEntrance);
    }
    if (!VexaNetworkRealTime::IsConnected())
        co_return;
    OnlineUIManager::Instance->WaitPageController(true, { u"Looking for a game…"_s, u"در جستجوی بازی…"_s });
    VexaNetworkJoinDuelRoom(gameMode);
}
