#include "OnlineGameManager.h"

#include "CategoryManager.h"
#include "CategoryModel.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "OnlineWaitUIHelper.h"
#include "core/util/EnumerableUtil.h"
#include "look/Phrase.h"
#include "look/Popup.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "table/HokmGameManger.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const Words Gone{ u"This table is gone"_s, u"این میز دیگر نیست"_s };

// A player who can't join his friend's table ends up in the lobby.
void TurnAway(const Words &why)
{
    OnlineEntry::End();
    OnlineUIManager::Instance->WaitPageController(false, why, 0);
    Panels::instance->OpenErrorPanel(why);
}

}

// Only leaves rooms where the player waits or watches. During his own game, he may have opened pages that
// offer other games.
bool OnlineGameManager::LeaveLastRoom()
{
    if (OnlineHokmRoomManager::Instance->IsPlaying() && !OnlineHokmHelper::CheckIsVisitor()) {
        Panels::instance->ShowNotice({ u"Finish your own game first"_s, u"اول بازی خودت را تمام کن"_s });
        return false;
    }
    if (VexaNetworkRealTime::InRoom())
        OnlineWaitUIHelper::Instance->ClosingWaitPanel(false);
    return true;
}

// The loading page closes with the last callback that holds it, however this ends.
void OnlineGameManager::PlayWithFriends(const TableInvitation &invitation)
{
    static const QStringList clanDuels{ u"FourStonesDuel"_s, u"HokmDuel"_s, u"GlobalDuelV2"_s };
    if (clanDuels.contains(invitation.map))
        return;
    if (invitation.map.isEmpty())
        return Panels::instance->ShowNotice(Phrase::WentWrong);
    if (!LeaveLastRoom())
        return;
    Popup::CloseAll(); // an invitation can be accepted on any page
    const auto loading = std::make_shared<LoadingPage>();
    ConnectToServer({ .isDirect = true }, [loading, invitation, this] {
        const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
        const auto map = std::ranges::find_if(maps, [&](const auto &each) {
            return each->id == invitation.map || each->nameFa == invitation.map;
        });
        if (map == maps.end())
            return TurnAway(Gone);
        CategoryManager::Instance->RejoinToCategory(
            (*map)->mapType, true, [loading, invitation, this, map = *map] {
                SnapScrollManager::Instance->isOneCategoryMode =
                    CategoryManager::Instance->EnabledCategories() < 2;
                NormalMaps(map, invitation);
            });
    });
}

void OnlineGameManager::NormalMaps(const std::shared_ptr<OnlineGameModeInfo> &map,
                                   const TableInvitation &invitation)
{
    if (!OnlineUIManager::Instance->CardOf(map->id)) // a duel within a clan
        return TurnAway(Gone);
    if (OwnPlayer::instance->Level + invitation.isFriends < map->lvlNeed)
        return TurnAway({ u"This table opens at level %1"_s.arg(map->lvlNeed),
                          u"این میز از سطح %1 باز می‌شود"_s.arg(map->lvlNeed) });
    HokmGameManger::Instance->SetGameWinCondition(invitation.win_condition);
    SelectGameMode(map, invitation);
}
