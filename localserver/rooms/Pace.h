#pragma once

#include <QtGlobal>

// How long the players' games take to show what happens in a room, in milliseconds. A player's time to act
// begins afterwards.
namespace Pace {

inline int speed = 1; // how many times faster than normal

constexpr qint64 Ready = 1500;      // "the game is about to start"
constexpr qint64 Seating = 2000;    // until the first hakem is drawn
constexpr qint64 DrawnCard = 280;   // each
constexpr qint64 FirstCards = 3000; // the hakem's crown, and five cards for each player
constexpr qint64 OtherCards = 3500; // the announced hokm, and the remaining cards
constexpr qint64 Card = 500;
constexpr qint64 Trick = 1500;     // moves to its winner's side
constexpr qint64 Hand = 2700;      // its points are counted before the next hand begins
constexpr qint64 OpenCards = 5200; // the remaining cards are shown
constexpr qint64 NewHand = 2500;   // until the hakem sees his cards
constexpr qint64 Choice = 1700;    // one card of a pair, in a duel

// How long computer players think, and how long players may if the room doesn't set it.
constexpr int QuickThought = 700, LongThought = 1600;
constexpr qint64 Turn = 5000;
constexpr qint64 Network = 1500; // extra time for an act in the last moment

// Until the first computer player sits down if the room doesn't set it, and between two of them.
constexpr int FirstBotFrom = 3000, FirstBotTo = 6000;
constexpr int NextBotFrom = 400, NextBotTo = 1500;

constexpr qint64 Invitation = 20000;   // for a friend to read it and join
constexpr qint64 Introduction = 10000; // for a new player's game to send his data
constexpr qint64 Message = 3000;       // for a removed player to read why

}
