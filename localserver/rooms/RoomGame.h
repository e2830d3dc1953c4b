#pragma once

#include "hokm/deals/DuelDeal.h"
#include "hokm/rooms/RoomMetaData.h"
#include "hokm/rooms/RoomRoundData.h"

// The game in a room: deals, judges and scores by the table's rules, and records what the players' games
// replay. It knows nothing of time or connections: each seat acts, or somebody acts for it.
class RoomGame {
public:
    enum class Phase { Hokm, Discards, Choices, Tricks, HandOver, Over };

    // Seats the players, who are given in the order in which they joined, and shuffles a deck for each
    // possible hand.
    static void Prepare(RoomMetaData &room, const std::vector<RoomOnlinePlayer> &players);

    explicit RoomGame(const RoomMetaData &room); // after Prepare()
    // Continues a stored hand. Throws if it breaks the rules.
    RoomGame(const RoomMetaData &room, const RoomRoundData &written);

    Phase CurrentPhase() const { return phase; }
    const RoomRoundData &Round() const { return round; }
    int CardsDrawn() const { return cardsDrawn; } // to find the first hakem
    int SeatOf(const QString &player) const;      // -1 for spectators
    const QString &PlayerAt(int seat) const { return table.seats.at(seat).id; }
    std::vector<int> Awaited() const; // the seats that have to act now

    // Return false and change nothing if the act isn't allowed now. `by` is the one who really acted.
    bool ChooseHokm(int seat, KhalType kind);
    bool Discard(int seat, int card, const QString &by);
    bool Choose(int seat, int card, const QString &by);
    bool Play(int seat, const PlayCard &card, const QString &by);
    // Acts like a computer player.
    void ActFor(int seat, const QString &by);

    void NextHand(); // or ends the game; call it when a hand is over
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
