#pragma once

#include <QStringList>

// Birthdays are kept as a day and a month of the Gregorian calendar. Who plays in Persian sees and chooses
// them in his own.
class BirthDayUtil {
public:
    struct Date {
        int day = 0;
        int month = 0;

        bool operator==(const Date &) const = default;
    };

    // "5 January", "5 فروردین"; nothing for a month that there isn't.
    static QString GetBirthDayInGlobal(int day, int month);
    static QString GetBirthDayInPersianDate(int day, int month);
    static QString Text(Date date); // of the calendar that goes with the player's language
    static QStringList Months();    // of the same

    // This year's date in the other calendar. A day that its month doesn't have this year is its last one.
    static Date ToPersian(Date global);
    static Date ToGlobal(Date persian);
    static int DaysIn(int month); // in its longest year, in the player's calendar
};
