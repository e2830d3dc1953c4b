#pragma once

#include "hokm/rules/HokmTable.h"

// How a computer player decides. It looks only at what the seat to play can know.
class HokmMind {
public:
    explicit HokmMind(const HokmTable &table);

    // The suit that the hakem holds most of.
    static KhalType ChooseHokm(const std::vector<PlayingCard> &cards);
    PlayingCard ChooseCard() const;

private:
    using Cards = std::vector<PlayingCard>;

    PlayingCard Lead() const;
    PlayingCard Follow() const;
    PlayingCard WithoutSuit() const;
    PlayingCard Over(int trumpHigh) const;
    PlayingCard CheapOffSuit() const;

    std::optional<PlayingCard> BreakCard() const;
    std::optional<PlayingCard> SafeSkipCard() const;
    bool AceIsPlayed(KhalType suit) const;
    const HokmSeat &Partner() const { return table.seats.at((seat.index + 2) % 4); }

    const HokmTable &table;
    const HokmSeat &seat;
    Cards led;      // of the led suit, lowest first
    Cards trumps;   // lowest first
    Cards others;   // no trumps, lowest first
    bool ours;      // our team has the trick so far
    bool lastTrick; // a team needs one more
};
