#pragma once

#include "hokm/deals/DuelDeal.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"

// The game in a room: it deals, judges and scores by the rules of the table, and writes down what the players
// replay. It knows neither time nor who is there: a seat acts, or somebody acts for it.
class RoomGame {
public:
    enum class Phase { Hokm, Discards, Choices, Tricks, HandOver, Over };

    // Gives the players, who stand in the order in which they came, their seats, and shuffles a deck for each
    // hand that may come.
    static void Prepare(RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players);

    explicit RoomGame(const RoomMetaData &room); // which is prepared
    // In the middle of a hand, as it was written down. Throws when that can't have been played.
    RoomGame(const RoomMetaData &room, const RoomRoundData &written);

    Phase CurrentPhase() const { return phase; }
    const RoomRoundData &Round() const { return round; }
    int CardsDrawn() const { return cardsDrawn; } // for the first hakem
    int SeatOf(const QString &player) const;      // -1 for who has none
    const QString &PlayerAt(int seat) const { return table.seats.at(seat).id; }
    std::vector<int> Awaited() const; // the seats that have to act now

    // These are false, and change nothing, when it can't be. `by` is whoever really did it.
    bool ChooseHokm(int seat, KhalType kind);
    bool Discard(int seat, int card, const QString &by);
    bool Choose(int seat, int card, const QString &by);
    bool Play(int seat, const PlayCard &card, const QString &by);
    // What a computer player would do.
    void ActFor(int seat, const QString &by);

    void NextHand(); // or the end, once a hand is over
    void CountVisitors(int count) { round.VisitorsUniqueCounter = count; }

private:
    void DrawFirstHakem(const RoomMetaData &room);
    void Deal();
    bool Replay(const RoomRoundData &written);
    void BeginPlay();
    bool MayChoose(KhalType kind) const;
    KhalType BestHokm(int seat) const;
    int BestChoice() const;
    void PassOn(int seat);
    void Expect(int seat) { round.NextPlayerId = PlayerAt(seat); }

    HokmTable table;
    std::optional<DuelDeal> duel;
    std::vector<std::vector<int>> decks; // by the points of both teams and 1; the first one draws the hakem
    const SarasNarasType kinds;
    Phase phase = Phase::Hokm;
    RoomRoundData round;
    int cardsDrawn = 0;
};
