#pragma once

#include "platform/records/Record.h"

#include <functional>

// Reminds the player on his desktop when the time comes. While the game is closed the desktop starts it for a
// moment, where it can; else what was due comes with the next start.
class LocalNotifications {
public:
    struct Channel {
        QString group, groupName;
        QString id, name, description;
    };
    struct Notification {
        int id = 0; // a later one takes the place of an earlier one
        QString channel = "";
        QString title = "", text = "";
        QString titleFa = "", textFa = ""; // in Persian, if it has them
        QString smallIcon = "";
        QString largeIcon = "";
        qint64 fireTime = 0;    // milliseconds since 1970
        int repeatInterval = 0; // days; 0 for once

        void Fields(FieldList &list);
    };
    enum Status { Unavailable = -1, Unknown, Scheduled, Delivered };

    static void RegisterChannel(const Channel &channel);
    static void Post(const Notification &notification);
    static void Cancel(int id); // before it is due
    static void CancelAll();
    static void Remove(int id); // from the desktop
    static Status CheckStatus(int id);

    // The player's own switch. What becomes due while it is off is lost.
    static bool AreWanted();
    static void SetWanted(bool wanted);

    static void SetFarsi(bool farsi); // in which language they are shown
    static void ShowDue();
    static void HandOver(); // to the desktop, when the game ends

    // Take the place of the desktop in tests. The first gives the number under which it is shown.
    static inline std::function<quint32(const Notification &notification)> shower;
    static inline std::function<void(const QString &program, const QStringList &arguments)> starter;
};
