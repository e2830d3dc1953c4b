#pragma once

#include <QDateTime>

// Dates as they stand in the save and in the server's answers, the same on every device. They have no zone,
// and are read as UTC: in a zone with summer time, some of them don't exist.
class StoredDate {
public:
    static QString ToText(const QDateTime &time);
    // Also one that an older version wrote in the device's own form; none gives no date.
    static QDateTime FromText(const QString &text);
};
