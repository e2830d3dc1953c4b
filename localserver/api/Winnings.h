#pragma once

#include "localserver/rooms/Results.h"

namespace Server {

struct Account;

// What games bring, according to the authored maps.
struct Winnings {
    // The cups for a game that the room server has judged.
    static int CupsOf(const GameWon &game);
    // The factor for the bet of a correct prediction.
    static int PredictionFactor(const QString &map);
    // Whether players are matched automatically on this map.
    static bool SeatsStrangers(const QString &map);
    static int TicketsOf(const GameWon &game); // for a win on one of the lobby's maps
    // Adds the bonus of VIP players.
    static int WithVip(const QString &player, int cups);
    // The server doesn't see games against the computer. This is the most that a player can win in them in so
    // many seconds, including a game begun earlier.
    static qint64 MaxCups(const QString &player, qint64 seconds);
    // The most tickets that a player can own, if he had always won the best tables. Tickets that were bought
    // or given are far fewer.
    static qint64 MaxTickets(const Account &account);
};

}
