#pragma once

#include "localserver/rooms/Results.h"

namespace Server {

struct Account;

// What games bring, by the maps as they are authored.
struct Winnings {
    // The cups of a game that a room has judged.
    static int CupsOf(const GameWon &game);
    // With what VIP players have on top.
    static int WithVip(const QString &player, int cups);
    // Nobody but the player sees how his games against the computer end. These are all that he could win in
    // so many seconds without a break, one of them begun before.
    static qint64 MostCups(const QString &player, qint64 seconds);
    // The tickets that he can own: those that he has bought or was given, and what the best tables bring.
    static qint64 MostTickets(const Account &account);
};

}
