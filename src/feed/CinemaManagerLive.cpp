// The games that run on one map, to watch.

#include "CinemaManager.h"
#include "look/FetchedList.h"
#include "net/connection/records/RoomRecords.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/room/RoomDataUtil.h"
#include "online/visitors/LiveRoomHelper.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/OnlineOperations.h"
#include "stage/Later.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void CinemaManager::ShowLiveRooms(const QString &gameModeName)
{
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    const auto map = std::ranges::find_if(maps, [&](const auto &each) { return each->id == gameModeName; });
    if (map == maps.end())
        return;
    _currentGameModeName = gameModeName;
    liveRoomsEn = (*map)->name;
    liveRoomsFa = (*map)->nameFa;
    Panels::instance->OpenPanel(liveRoomsPanel);
    if (std::exchange(listened, liveRooms) != liveRooms)
        On(liveRooms, &FetchedList::retryAsked, [this] { RefreshLiveRooms(); });
    liveRooms->Clear();
    RefreshLiveRooms();
}

void CinemaManager::RefreshLiveRooms()
{
    StopTask(fetchingRooms);
    StartTask(fetchingRooms, FetchLiveRooms());
}

Task CinemaManager::FetchLiveRooms()
{
    using Rooms = std::vector<VNRPlexoConnection::LiveRoomInfo>;
    auto rooms = co_await Ask<Rooms>(Social::GetVisitorGameModeDataAction, _currentGameModeName);
    if (!rooms && rooms.why.data != u"not_found"_s)
        co_return liveRooms->ShowFailure();
    if (!rooms)
        rooms = Rooms();
    // Not those where he sits himself, nor what nobody can read.
    const QString me = Preferences::Text(u"client_id"_s);
    std::erase_if(*rooms, [&](const VNRPlexoConnection::LiveRoomInfo &room) {
        const auto data = RoomDataUtil::GetRoomMetaData(*room.Properties);
        return !data || RoomDataUtil::Find(data->OrderedRoomOnlinePlayers, me);
    });
    liveRooms->Show<LiveRoomHelper>(std::move(*rooms),
                                    [](LiveRoomHelper &card, const VNRPlexoConnection::LiveRoomInfo &room) {
                                        card.InitInCinema(VexaNetworkRealTimePlexo::RealTimeRoomInfo(room));
                                    });
}
