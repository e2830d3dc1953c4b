#pragma once

#include <QString>

#include <string>

namespace Server {

constexpr qint64 Day = 24 * 60 * 60;
constexpr qint64 Tehran = 3 * 60 * 60 + 30 * 60; // the time zone in which days begin and end

// Seconds since 1970. Tests set the Clock for the game and the server alike.
qint64 Now();
qint64 TehranDay(); // days since 1970
// When a waiting time began. A date far in the future comes from a wrong clock: then the wait counts as over.
qint64 Since(qint64 date);
// Whether the clock shows a time before this server was written. Stored dates aren't corrected then.
inline bool IsClockWrong()
{
    return Now() < 1'767'225'600;
}

// The API's date format: "03/21/2026 08:30:00", in UTC.
QString DateText(qint64 seconds = Now());
qint64 SecondsIn(const QString &dateText); // 0 if it isn't a date
// The format for what players write, build and store: "2026-03-21T08:30:00Z".
std::string IsoDate(qint64 seconds);

}
