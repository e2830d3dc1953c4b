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
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"
#include "stage/audio/AudioManager.h"
#include "table/CardHelper.h"
#include "table/Dealer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

#include <algorithm>

using namespace Qt::StringLiterals;

// The connection may be slow before there was a game.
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
    const auto table = HokmGameManger::Instance;
    const auto board = Duel();
    if (!IsSyncing())
        co_await Seconds(1); // for the trump
    ShowQuickChat(false);
    const bool plays = !OnlineHokmHelper::CheckIsVisitor();
    table->needRemoveCards = plays ? OnlineHokmHelper::Instance->duel.value().NeedRemoveCards(*table, 0) : 0;
    board->toRemove = table->needRemoveCards;
    board->removed = 0;
    board->removeCardPanel->SetActive(plays);
    table->hokmUIHelper->tableCenterCardParent->SetActive(false);
    table->hokmUIHelper->players.at(0)->basePlayer->UIWaitFunction(float(OnlineGameManager::Turn_Time()));
}

Task OnlineUIHelper::RemoveCard(::PlayCard removedCard)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const int seat = game->GetLocalIndex(removedCard.PlayedAs);
    if (seat < 0 || !game->duel.value().RemoveCard(*table, seat, removedCard.CardIndex))
        co_return;
    game->FreeHand();
    const auto card = table->Card(removedCard.CardIndex);
    const auto board = Duel();
    if (seat == 0 && board->removeCardPanel->ActiveSelf()) {
        --table->needRemoveCards;
        board->removed = board->removed + 1;
        LayDown(card, board->removeCardPlaces.at(board->removed - 1));
        if (table->needRemoveCards == 0) // the other one may still have some to choose
            table->hokmUIHelper->ShowTurn(-1);
    } else {
        table->ReturnToDeck(card);
    }
    table->hokmUIHelper->players.at(seat)->hand->ChangePos();
    if (!IsSyncing())
        co_await Seconds(0.5f);
    if (game->duel.value().Chooser(*table) < 0) // the table may have been left meanwhile
        co_return;
    board->removeCardPanel->SetActive(false);
    for (const auto &place : board->removeCardPlaces) {
        for (const auto &removed : place->FindAll<CardHelper>())
            table->ReturnToDeck(removed);
    }
}

// The deck is the one from which the hands were dealt.
void OnlineUIHelper::StartChoosingCard(const ShuffledCard &shuffledCard, const QString &currentPlayerId)
{
    Give2PlayersCard(shuffledCard, currentPlayerId);
}

void OnlineUIHelper::Give2PlayersCard(const ShuffledCard &, const QString &currentPlayerId)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const auto board = Duel();
    const std::vector<int> pair = game->duel.value().Pair();
    const int seat = game->GetLocalIndex(currentPlayerId);
    board->pairPanel->SetActive(!pair.empty() && seat >= 0);
    table->hokmUIHelper->tableCenterCardParent->SetActive(false);
    if (pair.empty() || seat < 0)
        return;
    const bool mine = seat == 0 && !OnlineHokmHelper::CheckIsVisitor(), last = game->duel->IsLastPair();
    board->isMine = mine;
    board->isLastPair = last;
    board->chosenPairs = int(table->seats[0].cards.size() + table->seats[2].cards.size()) - 5;
    board->yesButton->SetActive(mine && !last);
    board->noButton->SetActive(mine && !last);
    Offer(pair[0], board->firstPlaceCard, mine);
    Offer(pair[1], board->secondPlaceCard, mine && last);
    table->hokmUIHelper->ShowTurn(-1);
    table->hokmUIHelper->players.at(seat)->basePlayer->UIWaitFunction(float(OnlineGameManager::Turn_Time()));
}

void OnlineUIHelper::Offer(int index, const Ref<SceneObject> &place, bool open)
{
    const auto card = HokmGameManger::Instance->Card(index);
    card->SetActive(true);
    card->ToggleBackCard(!open);
    LayDown(card, place);
}

void OnlineUIHelper::LayDown(const Ref<CardHelper> &card, const Ref<SceneObject> &place)
{
    card->SetParentObject(place, KeepPlace);
    card->touchable = false;
    card->isSelect = false;
    card->freeze = false;
    card->GlideTo({});
    card->TurnTo(0);
    card->ScaleTo(1);
    if (IsSyncing())
        card->Settle();
}

// Keeps the open card, or takes the other one; the room then tells everybody.
void OnlineUIHelper::WantCard(bool first)
{
    const auto board = Duel();
    const std::vector<int> pair = OnlineHokmHelper::Instance->duel.value().Pair();
    if (pair.empty() || !board->isMine || HokmGameManger::Instance->hokmUIHelper->locked)
        return;
    if (SendCard(u"OnChooseCard"_s, pair[first ? 0 : 1])) {
        board->yesButton->SetActive(false);
        board->noButton->SetActive(false);
    }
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

Task OnlineUIHelper::ChooseCard(::PlayCard chosenCard)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const int seat = game->GetLocalIndex(chosenCard.PlayedAs), kept = chosenCard.CardIndex;
    const std::vector<int> pair = game->duel.value().Pair();
    if (!game->duel->ChooseCard(*table, seat, kept)) {
        qWarning("a card was chosen that isn't on offer: %d", kept);
        co_return;
    }
    game->FreeHand();
    const auto out = table->Card(pair[0] == kept ? pair[1] : pair[0]);
    table->hokmUIHelper->GiveCard(seat, table->Card(kept), IsSyncing());
    if (seat == 0)
        Dealer::Instance->SortHand();
    const auto hand = table->hokmUIHelper->players.at(seat)->hand;
    if (IsSyncing()) {
        hand->Settle();
    } else {
        hand->ChangePos();
        AudioManager::instance->PlayRandomDistAudio();
        out->GlideTo({ 700, 0 });
        co_await Seconds(0.4f);
    }
    table->ReturnToDeck(out);
}
