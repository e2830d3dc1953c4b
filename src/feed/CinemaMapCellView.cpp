#include "CinemaMapCellView.h"

#include "CinemaManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"

void CinemaMapCellView::Created()
{
    AddClick([this] { CinemaManager::Instance->ShowLiveRooms(gameModeName); });
}

void CinemaMapCellView::SetData(const VexaCinemaGameModeData &entry)
{
    const auto map = OnlineUIManager::Instance->MapOf(entry.Name);
    if (!map)
        return;
    nameEn = map->name;
    nameFa = map->nameFa;
    mapSprite = map->isTournamentMap ? TournamentUIHelper::instance->MainIcon() : map->mapImage.Name();
    players = entry.PlayersCount;
    gameModeName = map->id;
}

#include "moc_CinemaMapCellView.cpp"
