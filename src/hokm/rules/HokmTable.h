#pragma once

#include "HokmSeat.h"

#include <array>
#include <optional>

enum class PlayKind { Ignored, Refused, Lead, Follow, Trump, UnderTrump, Discard };

enum class Kot { None, Kot, HakemKot }; // the losers have no trick; HakemKot if they are the hakem's team

struct HandScore {
    QString team;
    int points = 0;
    Kot kot = Kot::None;
};

// The state and the rules of a game of Zize, for two teams of two or for a duel. Independent of any screen:
// offline and online games, replays and the room server all use it.
class HokmTable {
public:
    HokmTable();

    void SetPlayersCount(int count); // 4, or 2 for a duel
    int PlayersCount() const;
    int SeatAfter(int seat) const; // skips empty seats

    std::array<HokmSeat, 4> seats;
    std::vector<PlayingCard> tableCards;     // the led suit, lowest first
    std::vector<PlayingCard> tableHokmCards; // trumps on another suit, lowest first
    std::vector<PlayingCard> tableSkipCards; // discards
    std::vector<PlayingCard> playedCards;    // of this hand, in order of play
    std::optional<PlayingCard> khalOfTable;  // the card that led
    KhalType hokm = KhalType::None;
    bool isHokmed = false;
    int hakemNum = 0;

    int winGameConditionNum = 7;
    int winRoundConditionNum = 7;
    int mainScoreA = 0, mainScoreB = 0;   // points of the game
    int roundScoreA = 0, roundScoreB = 0; // tricks of this hand

    bool gameOn = false;    // plays are accepted
    int activePlayer = -1;  // the seat to play
    int turnNum = 0;        // cards in the present trick
    bool breakHokm = false; // the seat to play may play any card

    void BeginPlay();                              // once the hands are dealt and the trump is known
    bool CheckCard(const PlayingCard &card) const; // whether the seat to play may play it
    PlayKind Play(int seat, const PlayingCard &card);
    bool CanIPlay(const HokmSeat &seat) const; // whether he may play any of his cards
    // Gives the turn to a seat. Returns true if the trick is complete instead.
    bool PassTurn(int seat);
    int NextPlayer() { return activePlayer = SeatAfter(activePlayer); }

    int Holder() const; // the seat that is winning the trick, or -1
    QString TeamWinner() const;
    int Winner(); // also counts the trick
    int SumRound() const { return roundScoreA + roundScoreB; }
    bool IsTrump(const PlayingCard &card) const { return card.khal == hokm; }

    void ClearTrick();
    void ClearHand();
    void ClearGame();
    bool HandIsOver() const;
    HandScore ScoreHand(); // adds the points, and passes on the crown if the hakem has lost
    bool GameIsOver() const { return mainScoreA >= winGameConditionNum || mainScoreB >= winGameConditionNum; }
    void ChangeHakem() { hakemNum = SeatAfter(hakemNum); }

    void SetFriendOpponentsCards(int seat, bool breaks, KhalType suit);
    void ClearLists();
    void CalculateHokmNum();
};

std::vector<PlayingCard> CardsOf(KhalType suit, const std::vector<PlayingCard> &cards); // lowest first
void SortByValue(std::vector<PlayingCard> &cards);
