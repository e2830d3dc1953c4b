#pragma once

#include <QtGlobal>

// How long the players' tables take to show what a room tells, in milliseconds. The time of whoever has to
// act begins after it.
namespace Pace {

inline int speed = 1; // so many times as fast as people play

constexpr qint64 Ready = 1500;      // "the game is about to start"
constexpr qint64 Seating = 2000;    // until the first hakem is drawn
constexpr qint64 DrawnCard = 280;   // each
constexpr qint64 FirstCards = 3000; // the hakem's crown and five cards for everybody
constexpr qint64 OtherCards = 3500; // the hokm, and the rest of the cards
constexpr qint64 Card = 500;
constexpr qint64 Trick = 1500;     // it's taken to its winner's side
constexpr qint64 Hand = 2700;      // its points are counted, before the next hand is told
constexpr qint64 OpenCards = 5200; // those that are left are looked at
constexpr qint64 NewHand = 2500;   // from when it's told, until the hakem sees his cards
constexpr qint64 Choice = 1700;    // a card of a duel's pair

// How long computer players think, and how long players may, if the room doesn't say.
constexpr int QuickThought = 700, LongThought = 1600;
constexpr qint64 Turn = 5000;
constexpr qint64 Network = 1500; // for what a player does in his last moment

// Until computer players sit down, unless the room says, and between them.
constexpr int FirstBotFrom = 3000, FirstBotTo = 6000;
constexpr int NextBotFrom = 400, NextBotTo = 1500;

constexpr qint64 Invitation = 20000;   // for a friend to read it and come
constexpr qint64 Introduction = 10000; // for who has come in to tell who he is
constexpr qint64 Message = 3000;       // for who is sent away to read why

}
