#pragma once

#include "hokm/rules/HokmTable.h"

// How a computer player decides. It looks only at what the seat to play can know.
class HokmMind {
public:
    explicit HokmMind(const HokmTable &table);

    // The suit that the hakem holds most of.
    static KhalType ChooseHokm(const std::vector<PlayingCard> &cards);
    // The kind of hand without trumps in which the cards rank highest.
    static KhalType ChooseNoTrump(const std::vector<PlayingCard> &cards);
    PlayingCard ChooseCard() const;

    // In a duel: the card to give away; and whether to take the first of a pair. The second is seen at the
    // end only.
    static PlayingCard ChooseRemoveCard(const std::vector<PlayingCard> &cards, KhalType hokm);
    static bool WantCard(const PlayingCard &first, const std::optional<PlayingCard> &second, KhalType hokm);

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
    bool PartnerNeedsHokm() const;

    const HokmTable &table;
    const HokmSeat &seat;
    Cards led;      // of the led suit, lowest first
    Cards trumps;   // lowest first
    Cards others;   // no trumps, lowest first
    bool ours;      // our team has the trick so far
    bool closes;    // ours is the last card of the trick
    bool lastTrick; // a team needs one more
};
