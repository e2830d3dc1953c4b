#pragma once

#include <QStringList>

// Birthdays are stored as a day and a month of the Gregorian calendar. In Persian, they are shown and chosen
// in the Persian calendar.
class BirthDayUtil {
public:
    struct Date {
        int day = 0;
        int month = 0;

        bool operator==(const Date &) const = default;
    };

    // "5 January", "5 فروردین"; empty for an invalid month.
    static QString GetBirthDayInGlobal(int day, int month);
    static QString GetBirthDayInPersianDate(int day, int month);
    static QString Text(Date date); // in the calendar of the player's language
    static QStringList Months();    // of the same calendar

    // Converts this year's date. A day that doesn't exist this year becomes the last one of its month.
    static Date ToPersian(Date global);
    static Date ToGlobal(Date persian);
    static int DaysIn(int month); // in a leap year, in the player's calendar
};
