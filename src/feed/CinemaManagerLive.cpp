// The live games on one map.

#include "CinemaManager.h"
#include "CinemaRandomRoomHelper.h"
#include "core/store/PlayerData.h"
#include "look/FetchedList.h"
#include "net/connection/records/RoomRecords.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "platform/Random.h"
#include "server/api/Ask.h"
#include "server/api/OnlineOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

using Rooms = std::vector<VNRPlexoConnection::LiveRoomInfo>;

// Removes the player's own games, and those with data that can't be read.
void KeepWatchable(Rooms &rooms)
{
    const QString me = PlayerData::OwnId();
    std::erase_if(rooms, [&](const VNRPlexoConnection::LiveRoomInfo &room) {
        const auto &properties = *room.Properties;
        const auto data = RoomDataUtil::GetRoomMetaData(properties);
        return !data || !RoomDataUtil::GetRoomPlayersData(properties) ||
               !RoomDataUtil::GetCategoryType(properties) || !RoomDataUtil::GetCategorySubType(properties) ||
               RoomDataUtil::Find(data->OrderedRoomOnlinePlayers, me);
    });
}

}

void CinemaManager::ShowLiveRooms(const QString &gameModeName)
{
    const auto map = OnlineUIManager::Instance->MapOf(gameModeName);
    if (!map)
        return;
    _currentGameModeName = gameModeName;
    liveRoomsEn = map->name;
    liveRoomsFa = map->nameFa;
    Panels::instance->OpenPanel(liveRoomsPanel);
    if (std::exchange(listened, liveRooms) != liveRooms)
        On(liveRooms, &FetchedList::retryAsked, [this] { RefreshLiveRooms(); });
    liveRooms->Clear();
    RefreshLiveRooms();
}

void CinemaManager::RefreshLiveRooms()
{
    StartTask(fetchingRooms, FetchLiveRooms());
}

Task CinemaManager::FetchLiveRooms()
{
    auto rooms = co_await Ask<Rooms>(Social::GetVisitorGameModeDataAction, _currentGameModeName);
    if (!rooms && rooms.why.data != u"not_found"_s)
        co_return liveRooms->ShowFailure();
    if (!rooms)
        rooms = Rooms();
    KeepWatchable(*rooms);
    liveRooms->Show<LiveRoomHelper>(std::move(*rooms),
                                    [](LiveRoomHelper &card, const VNRPlexoConnection::LiveRoomInfo &room) {
                                        card.InitInCinema(VexaNetworkRealTimePlexo::RealTimeRoomInfo(room));
                                    });
}

// Shows a random game. Once its players have been introduced, the next one follows.
Task CinemaManager::IntroduceLiveRoom(std::vector<VexaCinemaGameModeData> maps)
{
    const QString map = maps.at(size_t(Random::Int(0, int(maps.size())))).Name;
    auto rooms = co_await Ask<Rooms>(Social::GetVisitorGameModeDataAction, map);
    if (rooms)
        KeepWatchable(*rooms);
    if (!liveTeaser)
        co_return;
    liveTeaser->SetActive(rooms && !rooms->empty());
    if (!liveTeaser->ActiveInScene())
        co_return;
    const VexaNetworkRealTimePlexo::RealTimeRoomInfo room(
        rooms->at(size_t(Random::Int(0, int(rooms->size())))));
    liveTeaser->InitInCinema(room);
    teaserPlayers->Init(room, [this, maps] { StartTask(introducing, IntroduceLiveRoom(maps)); });
}
