#include "Dealer.h"

#include "CardHelper.h"
#include "HokmGameManger.h"
#include "HokmUIHelper.h"
#include "Player.h"
#include "SortCardRotation.h"
#include "stage/audio/AudioManager.h"

#include <algorithm>

Task Dealer::GiveFirstCards(std::shared_ptr<DealSource> deal, int hakemNum)
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    view->tableCenterCardParent->SetActive(true);
    co_await Run(GiveCard(deal, hakemNum, 0, 5));
    co_await Run(Sort(false));
    co_await Seconds(0.3f);
    for (const auto &player : view->players)
        player->hand->ChangePos();
}

Task Dealer::GiveOtherCards(std::shared_ptr<DealSource> deal, int hakemNum)
{
    const auto view = HokmGameManger::Instance->hokmUIHelper;
    for (const auto &player : view->players)
        player->hand->ResetPos();
    co_await Run(GiveCard(deal, hakemNum, 5, 4));
    co_await Run(GiveCard(deal, hakemNum, 9, 4));
    view->tableCenterCardParent->SetActive(false);
    for (int seat = 1; seat < 4; ++seat)
        view->players.at(seat)->hand->ChangePos();
    StartTask(Sort(true));
}

void Dealer::GiveAtOnce(DealSource &deal, int count)
{
    for (int number = 0; number < count; ++number) {
        for (const HokmSeat &seat : HokmGameManger::Instance->seats) {
            if (seat.active && number == int(dealt.at(seat.index).size()))
                SetupCards(deal, seat.index, number, true);
        }
    }
    SortHand();
    for (const auto &player : HokmGameManger::Instance->hokmUIHelper->players)
        player->hand->Settle();
}

Task Dealer::GiveCard(std::shared_ptr<DealSource> deal, int hakemNum, int first, int count)
{
    const auto game = HokmGameManger::Instance;
    int seat = hakemNum;
    for (int turn = 0; turn < game->PlayersCount(); ++turn, seat = game->SeatAfter(seat)) {
        for (int number = first; number < first + count; ++number) {
            SetupCards(*deal, seat, number, false);
            AudioManager::instance->PlayRandomDistAudio();
            co_await Seconds(game->cardMoveSpeed);
        }
        co_await Seconds(game->cardMoveToNextPlayer);
    }
}

void Dealer::SetupCards(DealSource &deal, int seat, int number, bool atOnce)
{
    const auto game = HokmGameManger::Instance;
    const DealSource::Card &given = dealt.at(seat).emplace_back(deal.Next(*game, seat, number));
    const Ref<CardHelper> card = game->Card(given.index);
    game->seats.at(seat).cards.push_back(*card);
    game->hokmUIHelper->GiveCard(seat, card, atOnce);
}

// The table's cards stay in the deck's order; only their pictures are sorted by suit.
void Dealer::SortHand()
{
    const auto game = HokmGameManger::Instance;
    auto &cards = game->seats[0].cards;
    std::ranges::sort(cards, {}, &PlayingCard::index);
    for (const PlayingCard &card : InHandOrder(cards))
        game->Card(card.index)->MoveToLast();
}

Task Dealer::Sort(bool fan)
{
    const auto hand = HokmGameManger::Instance->hokmUIHelper->players.at(0)->hand;
    hand->ResetPos();
    co_await Seconds(0.1f);
    SortHand();
    if (!fan)
        co_return;
    co_await Seconds(0.25f);
    hand->ChangePos(50);
    AudioManager::instance->PlayBoooor();
}

#include "moc_Dealer.cpp"
