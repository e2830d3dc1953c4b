#pragma once

#include "hokm/rules/HokmTable.h"

// The decisions of a computer player, who knows only what the player on this seat would.
class HokmAi {
public:
    explicit HokmAi(const HokmTable &table);

    // The suit of which the hakem has the most cards.
    static KhalType ChooseHokm(const std::vector<PlayingCard> &cards);
    // The kind of hand without trumps in which these cards rank highest.
    static KhalType ChooseNoTrump(const std::vector<PlayingCard> &cards);
    PlayingCard ChooseCard() const;

    // In a duel: the card to discard; and whether to keep the first card of a pair. The second one is visible
    // only for the last pair.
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
    bool ours;      // our team is winning the trick
    bool closes;    // ours is the last card of the trick
    bool lastTrick; // one more trick wins the hand for one of the teams
};
