#pragma once

#include <QString>

#include <string>

namespace Server {

constexpr qint64 Day = 24 * 60 * 60;
constexpr qint64 Tehran = 3 * 60 * 60 + 30 * 60; // days end at its midnight

// Seconds since 1970. Whoever sets the Clock, as tests do, sets it for the game and the server alike.
qint64 Now();
// A date that is far ahead was a wrong one: what has to wait for a day from then on has waited.
qint64 Since(qint64 date);
// This server is younger. By such a clock nothing is put right.
inline bool IsClockWrong()
{
    return Now() < 1'767'225'600;
}

// The form in which the API tells dates: "03/21/2026 08:30:00", in UTC.
QString DateText(qint64 seconds = Now());
qint64 SecondsIn(const QString &dateText); // 0 for what is no date
// And the one for what players write, build and store: "2026-03-21T08:30:00Z".
std::string IsoDate(qint64 seconds);

}
