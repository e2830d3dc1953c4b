#pragma once

#include <QDateTime>

// The date format of the save and the server's answers. Dates have no time zone and are read as UTC, because
// some of them don't exist in zones with summer time.
class StoredDate {
public:
    static QString ToText(const QDateTime &time);
    // Also reads the local format of older versions. An invalid text gives an invalid date.
    static QDateTime FromText(const QString &text);
};
