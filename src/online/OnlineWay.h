#pragma once

#include <QString>

#include <functional>
#include <memory>

struct OnlineGameModeInfo;

// The player's way to an online table, and where leaving that table leads. Every way in begins with one line:
//     OnlineWay::SetOut({ .isDirect = true, .leadsHome = true });
// There is at most one. The next one replaces all of it, and so does its end.
struct OnlineWay {
    // --- known where it begins
    bool isDirect = false;      // past the lobby: nothing is announced or offered there
    bool leadsHome = false;     // who leaves the table goes home, not to the lobby
    bool watches = false;       // a game that he has seen outside the lobby
    std::function<void()> back; // opens the page from which he has come, if that isn't the lobby

    // --- chosen on the way
    std::shared_ptr<OnlineGameModeInfo> map; // stays chosen in the lobby when the way ends
    QString room;                            // picked in a list
    bool hasBegun = false;                   // a table is looked for, or he sits there

    static OnlineWay &Now();
    static void SetOut(OnlineWay way);
    static void End();
};
