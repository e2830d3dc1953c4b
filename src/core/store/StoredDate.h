#pragma once

#include <QDateTime>

// Dates as they stand in the save and in the server's answers, the same on every device.
class StoredDate {
public:
    static QString ToText(const QDateTime &time);
    // Also one that an older version wrote in the device's own form; none gives no date.
    static QDateTime FromText(const QString &text);
};
