#include "OnlineHokmHelper.h"

#include "core/config/AppData.h"
#include "core/store/PlayerData.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/RoomRoundData.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/room/OnlineCoreManager.h"
#include "online/room/RoomDataUtil.h"
#include "player/OwnPlayer.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"

std::vector<QString> OnlineHokmHelper::DonateClients()
{
    std::vector<QString> clients;
    if (const QString list = AppData::Text("donate_clients"); !list.isEmpty())
        Guarded("Reading donate_clients", [&] { clients = FromJson<std::vector<QString>>(list); });
    return clients;
}

bool OnlineHokmHelper::IsDuel()
{
    const auto &map = OnlineEntry::Current().map;
    return map && map->IsDuel();
}

// Returns false until the room's players are known.
bool OnlineHokmHelper::CheckIsVisitor()
{
    const auto players = RoomDataUtil::GetCurrentRoomPlayers();
    if (!players)
        return false;
    const auto *own = RoomDataUtil::Find(players->OnlinePlayers, PlayerData::OwnId());
    return !own || own->PlayerType == OnlinePlayerType::Visitor;
}

void OnlineHokmHelper::Stop()
{
    StopAllTasks();
    duel.reset();
    roomIsAhead = false;
}

void OnlineHokmHelper::Disconnect()
{
    OnlineCoreManager::Instance->Dispose();
    emit OnlineGameManager::Instance->Disconnected();
}

void OnlineHokmHelper::DisconnectedFromOnline()
{
    OwnPlayer::instance->gameMode = GameMode::Offline;
    Disconnect();
}

#include "moc_OnlineHokmHelper.cpp"
