#include "CinemaMapCellView.h"

#include "CinemaManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "online/play/lobby/OnlineGameModeInfo.h"
#include "online/play/lobby/OnlineUIManager.h"

#include <algorithm>

void CinemaMapCellView::Created()
{
    AddClick([this] { CinemaManager::Instance->ShowLiveRooms(gameModeName); });
}

void CinemaMapCellView::SetData(const VexaCinemaGameModeData &entry)
{
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    const auto map = std::ranges::find_if(maps, [&](const auto &each) { return each->id == entry.Name; });
    if (map == maps.end())
        return;
    nameEn = (*map)->name;
    nameFa = (*map)->nameFa;
    mapSprite = (*map)->isTournamentMap ? TournamentUIHelper::instance->MainIcon() : (*map)->mapImage.Name();
    players = entry.PlayersCount;
    gameModeName = (*map)->id;
}

#include "moc_CinemaMapCellView.cpp"
