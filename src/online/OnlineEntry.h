#pragma once

#include <QString>

#include <functional>
#include <memory>

struct OnlineGameModeInfo;

// How the player gets to an online table, and where he goes when he leaves it. Every way in starts with:
//     OnlineGameManager::Instance->BeginEntry({ .isDirect = true, .leadsHome = true });
// There is at most one. Starting another one, or ending it, replaces all of it.
struct OnlineEntry {
    // --- known at the start
    bool isDirect = false;      // skips the lobby: nothing is announced or offered there
    bool leadsHome = false;     // leaving the table leads home, not to the lobby
    bool watches = false;       // a game found outside the lobby
    std::function<void()> back; // opens the page that he came from, if it isn't the lobby

    // --- chosen on the way
    std::shared_ptr<OnlineGameModeInfo> map; // stays selected in the lobby afterwards
    QString room;                            // picked from a list
    bool hasBegun = false;                   // he is looking for a table, or sits at one

    static OnlineEntry &Current();
    static void End();
    static void Refuse(); // he didn't get to the table: whoever wanted to watch it goes back

private:
    friend class OnlineGameManager; // its BeginEntry also cancels the requests of the last one
    static void Begin(OnlineEntry entry);
};
