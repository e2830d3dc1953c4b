#pragma once

#include "look/Words.h"

#include <functional>
#include <vector>

struct RoomOnlinePlayer;

// What the player's clan adds to online games. Set by the clan feature; without it, nobody has a clan.
namespace ClanPlay {

struct Clan {
    bool isKnown = false; // the clans have been fetched
    QString id = "";      // empty when he has none
    int members = 0;
};
inline std::function<Clan()> Own = [] { return Clan(); };

// Checks whether the player may play now. The callback receives the reason if he may not, otherwise empty
// words.
inline const Words NotAllowed{ QStringLiteral("You aren't allowed to fight duels"),
                               QStringLiteral("اجازهٔ دوئل نداری") };
using Answer = std::function<void(const Words &whyNot)>;
inline std::function<void(const Answer &)> AskForWar = [](const Answer &answer) { answer(NotAllowed); };
inline std::function<void(const Answer &)> AskForPrivateDuel = AskForWar; // within his own clan

// Shows how a clan war has ended.
inline std::function<void(const std::vector<RoomOnlinePlayer> &players, bool won, int tickets, int exp)>
    ShowResult = [](const auto &, bool, int, int) {};

inline std::function<void()> LeaveVoice = [] {};

}
