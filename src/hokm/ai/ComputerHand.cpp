#include "ComputerHand.h"

#include "HokmAi.h"

namespace {

void Deal(HokmTable &table, DealSource &deal, int first, int count)
{
    int seat = table.hakemNum;
    for (int turn = 0; turn < table.PlayersCount(); ++turn, seat = table.SeatAfter(seat)) {
        for (int number = first; number < first + count; ++number)
            table.seats.at(seat).cards.push_back(CardAt(deal.Next(table, seat, number).index));
    }
}

}

void PlayComputerHand(HokmTable &table, DealSource &deal)
{
    table.ClearHand();
    Deal(table, deal, 0, 5);
    table.hokm = HokmAi::ChooseHokm(table.seats.at(table.hakemNum).cards);
    table.isHokmed = true;
    Deal(table, deal, 5, 4);
    Deal(table, deal, 9, 4);
    table.BeginPlay();
    table.PassTurn(table.hakemNum);
    while (!table.HandIsOver()) {
        table.Play(table.activePlayer, HokmAi(table).ChooseCard());
        if (!table.PassTurn(table.NextPlayer()))
            continue;
        const int winner = table.Winner();
        table.ClearTrick();
        table.PassTurn(winner);
    }
}
