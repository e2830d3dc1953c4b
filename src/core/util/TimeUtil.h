#pragma once

#include <QDateTime>
#include <QString>

class TimeUtil {
public:
    // "3d:04h:05m:06", "12h:05m:06", "05m:06"
    static QString GetTimeInString(int seconds);
    // "Just now", "Today", "Yesterday" or the date; in Persian, it's in reading order and from the Persian
    // calendar.
    static QString GetRelativeTimeText(const QDateTime &time, bool farsi);
};
