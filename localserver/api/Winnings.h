#pragma once

#include "localserver/rooms/Results.h"

namespace Server {

struct Account;

// What games bring, by the maps as they are authored.
struct Winnings {
    // The cups of a game that a room has judged.
    static int CupsOf(const GameWon &game);
    // By which a right prediction at a map's tables is multiplied.
    static int PredictionFactor(const QString &map);
    // Whether the game chooses a table there for whoever wants to play.
    static bool SeatsStrangers(const QString &map);
    static int TicketsOf(const GameWon &game); // on a map of the lobby
    // With what VIP players have on top.
    static int WithVip(const QString &player, int cups);
    // Nobody but the player sees how his games against the computer end. These are all that he could win in
    // so many seconds without a break, one of them begun before.
    static qint64 MostCups(const QString &player, qint64 seconds);
    // The tickets that he can own, as if he had won the best tables one after the other. What is bought or
    // given comes nowhere near.
    static qint64 MostTickets(const Account &account);
};

}
