#include "DuelBoard.h"

#include "OnlineHokmHelper.h"
#include "OnlineUIHelper.h"
#include "hokm/rooms/RoomRoundData.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"
#include "stage/audio/AudioManager.h"
#include "table/CardHelper.h"
#include "table/Dealer.h"
#include "table/HokmGameManger.h"
#include "table/HokmUIHelper.h"
#include "table/Player.h"
#include "table/SortCardRotation.h"

using namespace Qt::StringLiterals;

void DuelBoard::Close()
{
    pairPanel->SetActive(false);
    removeCardPanel->SetActive(false);
    chosenPairs = 0;
    removed = 0;
}

Task DuelBoard::AskForCards()
{
    const auto table = HokmGameManger::Instance;
    if (!OnlineUIHelper::Instance->IsSyncing())
        co_await Seconds(1); // the trump is shown first
    OnlineUIHelper::Instance->ShowQuickChat(false);
    const bool plays = !OnlineHokmHelper::CheckIsVisitor();
    table->needRemoveCards = plays ? OnlineHokmHelper::Instance->duel.value().NeedRemoveCards(*table, 0) : 0;
    toRemove = table->needRemoveCards;
    removed = 0;
    removeCardPanel->SetActive(plays);
    table->hokmUIHelper->tableCenterCardParent->SetActive(false);
    table->hokmUIHelper->players.at(0)->basePlayer->UIWaitFunction(float(OnlineGameManager::Turn_Time()));
}

Task DuelBoard::GiveAway(PlayCard given)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const int seat = game->GetLocalIndex(given.PlayedAs);
    if (seat < 0 || !game->duel.value().RemoveCard(*table, seat, given.CardIndex))
        co_return;
    game->FreeHand();
    const auto card = table->Card(given.CardIndex);
    if (seat == 0 && removeCardPanel->ActiveSelf()) {
        --table->needRemoveCards;
        removed = removed + 1;
        LayDown(card, removeCardPlaces.at(removed - 1));
        if (table->needRemoveCards == 0) // the opponent may still have to discard
            table->hokmUIHelper->ShowTurn(-1);
    } else {
        table->ReturnToDeck(card);
    }
    table->hokmUIHelper->players.at(seat)->hand->ChangePos();
    if (!OnlineUIHelper::Instance->IsSyncing())
        co_await Seconds(0.5f);
    if (game->duel.value().Chooser(*table) < 0) // the table may have been left meanwhile
        co_return;
    removeCardPanel->SetActive(false);
    for (const auto &place : removeCardPlaces) {
        for (const auto &each : place->FindAll<CardHelper>())
            table->ReturnToDeck(each);
    }
}

void DuelBoard::ShowPair(const QString &chooser)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const std::vector<int> pair = game->duel.value().Pair();
    const int seat = game->GetLocalIndex(chooser);
    pairPanel->SetActive(!pair.empty() && seat >= 0);
    table->hokmUIHelper->tableCenterCardParent->SetActive(false);
    if (pair.empty() || seat < 0)
        return;
    const bool mine = seat == 0 && !OnlineHokmHelper::CheckIsVisitor(), last = game->duel->IsLastPair();
    isMine = mine;
    isLastPair = last;
    chosenPairs = int(table->seats[0].cards.size() + table->seats[2].cards.size()) - 5;
    yesButton->SetActive(mine && !last);
    noButton->SetActive(mine && !last);
    Offer(pair[0], firstPlaceCard, mine);
    Offer(pair[1], secondPlaceCard, mine && last);
    table->hokmUIHelper->ShowTurn(-1);
    table->hokmUIHelper->players.at(seat)->basePlayer->UIWaitFunction(float(OnlineGameManager::Turn_Time()));
}

void DuelBoard::Offer(int index, const Ref<SceneObject> &place, bool open)
{
    const auto card = HokmGameManger::Instance->Card(index);
    card->SetActive(true);
    card->ToggleBackCard(!open);
    LayDown(card, place);
}

void DuelBoard::LayDown(const Ref<CardHelper> &card, const Ref<SceneObject> &place)
{
    card->SetParentObject(place, KeepPlace);
    card->touchable = false;
    card->isSelect = false;
    card->freeze = false;
    card->GlideTo({});
    card->TurnTo(0);
    card->ScaleTo(1);
    if (OnlineUIHelper::Instance->IsSyncing())
        card->Settle();
}

// Keeps the open card or takes the other one. The room then tells everybody.
void DuelBoard::Want(bool first)
{
    const std::vector<int> pair = OnlineHokmHelper::Instance->duel.value().Pair();
    if (pair.empty() || !isMine || HokmGameManger::Instance->hokmUIHelper->locked)
        return;
    if (OnlineUIHelper::Instance->SendCard(u"OnChooseCard"_s, pair[first ? 0 : 1])) {
        yesButton->SetActive(false);
        noButton->SetActive(false);
    }
}

Task DuelBoard::Keep(PlayCard chosen)
{
    const auto table = HokmGameManger::Instance;
    const auto game = OnlineHokmHelper::Instance;
    const int seat = game->GetLocalIndex(chosen.PlayedAs), kept = chosen.CardIndex;
    const std::vector<int> pair = game->duel.value().Pair();
    if (!game->duel->ChooseCard(*table, seat, kept)) {
        qWarning("the chosen card isn't in the offered pair: %d", kept);
        co_return;
    }
    game->FreeHand();
    const auto out = table->Card(pair[0] == kept ? pair[1] : pair[0]);
    table->hokmUIHelper->GiveCard(seat, table->Card(kept), OnlineUIHelper::Instance->IsSyncing());
    if (seat == 0)
        Dealer::Instance->SortHand();
    const auto hand = table->hokmUIHelper->players.at(seat)->hand;
    if (OnlineUIHelper::Instance->IsSyncing()) {
        hand->Settle();
    } else {
        hand->ChangePos();
        AudioManager::instance->PlayRandomDistAudio();
        out->GlideTo({ 700, 0 });
        co_await Seconds(0.4f);
    }
    table->ReturnToDeck(out);
}

#include "moc_DuelBoard.cpp"
