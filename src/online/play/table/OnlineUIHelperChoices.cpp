#include "OnlineUIHelper.h"

#include "DuelBoard.h"
#include "OnlineHokmHelper.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"
#include "net/services/rooms/RealTimeRoom.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/room/RoomDataUtil.h"
#include "player/BasePlayer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"

using namespace Qt::StringLiterals;

// The connection may be slow before the first game.
void OnlineUIHelper::LockHand()
{
    if (const auto view = HokmGameManger::Instance->hokmUIHelper)
        view->LockHand(true);
}

void OnlineUIHelper::UnlockHand()
{
    if (const auto view = HokmGameManger::Instance->hokmUIHelper)
        view->LockHand(false);
}

// --- trumps

Task OnlineUIHelper::ShowHokmUI(RoomMetaData room)
{
    const auto table = HokmGameManger::Instance;
    const auto view = table->hokmUIHelper;
    chosenHokm = KhalType::None;
    view->players.at(table->hakemNum)->basePlayer->UIWaitFunction(float(OnlineGameManager::Turn_Time()));
    if (table->hakemNum != 0 || OnlineHokmHelper::CheckIsVisitor())
        co_return;
    view->SetHokmChoice(room.HaveSarasAndNaras);
    waitsForHokm = true;
    co_await Until([this, table] { return !waitsForHokm || table->isHokmed; });
    if (std::exchange(waitsForHokm, false))
        chosenHokm = table->hokm;
}

void OnlineUIHelper::DisableHokmUI()
{
    waitsForHokm = false;
    if (const auto view = HokmGameManger::Instance->hokmUIHelper) { // there may have been no game yet
        view->CloseHokmChoice();
        view->ShowTurn(-1);
    }
}

void OnlineUIHelper::PlayHokmAnimation(KhalType khalType, bool)
{
    HokmGameManger::Instance->ChooseHokm(khalType, IsSyncing());
}

// --- a duel's cards

Ref<DuelBoard> OnlineUIHelper::Duel()
{
    if (!shownDuel) {
        shownDuel = Instantiate<DuelBoard>(duelBoard, HokmGameManger::Instance->hokmUIHelper);
        shownDuel->SetSiblingIndex(0); // below the hands and the seats
    }
    return shownDuel;
}

void OnlineUIHelper::ResetDuel()
{
    HokmGameManger::Instance->needRemoveCards = 0;
    if (shownDuel)
        shownDuel->Close();
}

Task OnlineUIHelper::ShowRemoveCardUI()
{
    return Duel()->AskForCards();
}

Task OnlineUIHelper::RemoveCard(::PlayCard removedCard)
{
    return Duel()->GiveAway(removedCard);
}

// The deck is the one from which the hands were dealt, so it isn't needed again.
void OnlineUIHelper::StartChoosingCard(const ShuffledCard &, const QString &currentPlayerId)
{
    Duel()->ShowPair(currentPlayerId);
}

void OnlineUIHelper::Give2PlayersCard(const ShuffledCard &, const QString &currentPlayerId)
{
    Duel()->ShowPair(currentPlayerId);
}

Task OnlineUIHelper::ChooseCard(::PlayCard chosenCard)
{
    return Duel()->Keep(chosenCard);
}

void OnlineUIHelper::WantCard(bool first)
{
    Duel()->Want(first);
}

bool OnlineUIHelper::SendCard(const QString &call, int index)
{
    const auto round = RoomDataUtil::GetCurrentRoomRoundData();
    if (!round || !VexaNetworkRealTime::InRoom())
        return false;
    const OnlinePlayCardData card{ .PlayedAs = VexaNetworkRealTime::LocalPlayer()->Id,
                                   .CardIndex = quint8(index),
                                   .RoundIndex = round->Round };
    return OnlineHokmRoomManager::Instance->SendChoice(call, card);
}
