#pragma once

#include "platform/records/Record.h"

#include <functional>

// Reminders on the player's desktop. While the game is closed, the desktop starts it for a moment to show
// them; if it can't, they are shown at the next start.
class LocalNotifications {
public:
    struct Channel {
        QString group, groupName;
        QString id, name, description;
    };
    struct Notification {
        int id = 0; // replaces an earlier one with the same id
        QString channel = "";
        QString title = "", text = "";
        QString titleFa = "", textFa = ""; // in Persian, if available
        QString smallIcon = "";
        QString largeIcon = "";
        qint64 fireTime = 0;    // milliseconds since 1970
        int repeatInterval = 0; // days; 0 for no repetition

        void Fields(FieldList &list);
    };
    enum Status { Unavailable = -1, Unknown, Scheduled, Delivered };

    static void RegisterChannel(const Channel &channel);
    static void Post(const Notification &notification);
    static void Cancel(int id); // if it hasn't been shown yet
    static void CancelAll();
    static void Remove(int id); // removes it from the desktop
    static Status CheckStatus(int id);

    // The player's setting. Reminders that are due while it is off are dropped.
    static bool AreWanted();
    static void SetWanted(bool wanted);

    static void SetFarsi(bool farsi); // the language in which they are shown
    static void ShowDue();
    static void ScheduleNext(); // called when the game ends

    // Replace the desktop in tests. `shower` returns the notice's number.
    static inline std::function<quint32(const Notification &notification)> shower;
    static inline std::function<void(const QString &program, const QStringList &arguments)> starter;
};
