#include "OfflineUIHelper.h"

#include "OfflineHokmHelper.h"
#include "OfflineHokmUISyncingManager.h"
#include "OfflineRoomManager.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameMode.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"
#include "stage/kit/Carousels.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"

#include <algorithm>
#include <set>

namespace {

bool InRange(int value, size_t end)
{
    return value >= 0 && size_t(value) < end;
}

bool IsPossible(const OfflineRoomMetaData &header, const OfflineRoomRoundData &round)
{
    std::set<int> cards;
    for (const OfflineShuffleCardData &seat : round.ShuffledCards)
        cards.insert(seat.CardsIndexes.begin(), seat.CardsIndexes.end());
    const int target = std::max(1, header.RoomCondition);
    const bool running = InRange(round.TeamASetScore, target) && InRange(round.TeamBSetScore, target);
    const bool fullDeck = cards.size() == DeckSize && *cards.begin() == 0 && *cards.rbegin() == DeckSize - 1;
    const bool evenHands = std::ranges::all_of(round.ShuffledCards, [](const OfflineShuffleCardData &seat) {
        return seat.CardsIndexes.size() == 13;
    });
    const bool personas =
        header.PlayerIndexes.size() == 3 && std::ranges::all_of(header.PlayerIndexes, [](int persona) {
            return InRange(persona, PlayerPanels::instance->aiPlayers.size());
        });
    return header.RoomType == MapType::Zize && round.ShuffledCards.size() == 4 && fullDeck && evenHands &&
           running && personas && InRange(round.HakemPlayerIndex, 4) && round.KhalType >= KhalType::Del &&
           round.KhalType <= KhalType::Gishniz;
}

int CatalogueIndex(const QString &id)
{
    const auto &maps = Cities::instance->offlineGameModeInfo;
    const auto found = std::ranges::find(maps, id, [](const auto &map) { return map->id; });
    return found == maps.end() ? -1 : int(found - maps.begin());
}

}

void OfflineUIHelper::CheckRejoin()
{
    const auto header = OfflineRoomManager::GetRoomMetaData();
    const auto round = OfflineRoomManager::GetRoomRoundData();
    const bool offer = OfflineRoomManager::RejoinGameMode() == 3 && OfflineRoomManager::IsSyncingEnabled() &&
                       header && round && IsPossible(*header, *round) &&
                       CatalogueIndex(header->RoomName) >= 0;
    if (!offer)
        OfflineRoomManager::ResetRejoinProperties();
    Cities::instance->Open();
    Cities::instance->ShowMiddle();
    Carousels::instance->GoToFirstMapInCategory(0, 0);
    rejoinPanel->SetActive(offer);
}

void OfflineUIHelper::GoToCity(int index)
{
    if (PlayerPanels::instance->table->ActiveSelf())
        return; // he has started another game meanwhile
    CheckRejoin();
    const auto cards = Cities::instance->OfflineGameModes();
    const auto city = std::ranges::find(cards, index, [](const auto &card) { return card->info->index; });
    if (city != cards.end())
        Carousels::instance->GotoMap(0, (*city)->SiblingIndex());
}

void OfflineUIHelper::SetLeaveWarningTitle(bool isOffline)
{
    const bool canRejoin = isOffline && OfflineRoomManager::IsSyncingEnabled() &&
                           OfflineRoomManager::OfflineLeaveWarningRejoin();
    leaveWarningTitleCanRejoin->SetActive(canRejoin);
    leaveWarningTitle->SetActive(!canRejoin);
    amongPeople = !isOffline;
}

void OfflineUIHelper::OnClickHomeBtn(SceneObject *popup)
{
    SetLeaveWarningTitle(OwnPlayer::instance->gameMode == GameMode::Offline);
    PlayerPanels::instance->OpenPopup(popup);
}

void OfflineUIHelper::RejoinToOldRoom(bool rejoin)
{
    rejoinPanel->SetActive(false);
    if (!rejoin)
        return OfflineRoomManager::ResetRejoinProperties();
    Guarded(this, [this] { LongRejoin(); });
}

// Nothing is paid or counted here: the fee and the loss were, when the game began.
void OfflineUIHelper::LongRejoin()
{
    const auto table = HokmGameManger::Instance;
    const auto game = OfflineHokmHelper::Instance;
    const auto header = OfflineRoomManager::GetRoomMetaData().value();
    table->leader = game;
    table->playedNum += 1;
    OwnPlayer::instance->ResetLucky(OfflineRoomManager::RejoinLucky());
    game->SetUpGame(CatalogueIndex(header.RoomName));
    table->hokmUIHelper->SetFeeUi(0, true);
    table->hokmUIHelper->OfflinePlayersSetup(header.PlayerIndexes);

    const auto replay = OfflineHokmUISyncingManager::Instance;
    const auto round = OfflineRoomManager::GetRoomRoundData().value();
    replay->EnqueueReJoin(round);
    replay->EnqueueHokmHand(round);
    for (const OfflinePlayCardData &play : round.PlayCards)
        replay->EnqueueCard(play);
    replay->EnqueueHandBack();
}

#include "moc_OfflineUIHelper.cpp"
