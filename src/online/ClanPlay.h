#pragma once

#include "look/Words.h"

#include <functional>
#include <vector>

struct RoomOnlinePlayer;

// What the player's clan adds to the games among people. The clans fill it; without them nobody has one.
namespace ClanPlay {

struct Clan {
    bool isKnown = false; // the clans have been fetched
    QString id = "";      // empty when he has none
    int members = 0;
};
inline std::function<Clan()> Own = [] { return Clan(); };

// Whether he may play now: an answer without words is a yes.
inline const Words NotAllowed{ QStringLiteral("You Are Not Allowed To Duel"),
                               QStringLiteral("مجوز دوئل ندارید") };
using Answer = std::function<void(const Words &whyNot)>;
inline std::function<void(const Answer &)> AskForWar = [](const Answer &answer) { answer(NotAllowed); };
inline std::function<void(const Answer &)> AskForPrivateDuel = AskForWar; // within his own clan

// How a war has ended.
inline std::function<void(const std::vector<RoomOnlinePlayer> &players, bool won, int tickets, int exp)>
    ShowResult = [](const auto &, bool, int, int) {};

inline std::function<void()> LeaveVoice = [] {};

}
