#pragma once

#include <QString>
#include <QUrl>

#include <optional>

// What the game may know of the machine.
class Device {
public:
    // Stays the same for this device, also after the preferences are wiped. It serves as a password: never
    // log it.
    static QString Id();
    static QString IdIn(const QString &path); // where it is kept
    static QString TimeZoneText();            // "+03:30"
    static QString GetMacAddress();           // of the first cable that is in use, "001A2B3C4D5E"
    // Some way leads to this server. One on this machine is always near.
    static bool IsOnline(const QUrl &server);
    static inline std::optional<bool> hasNetwork; // what tests say about that

    struct Facts {
        QString model;
        QString name;
        QString type = QStringLiteral("Desktop");
        QString graphicsName = QStringLiteral("unknown");
        QString graphicsVendor = QStringLiteral("unknown");
        QString system;
        QString processors;
        QString frequency = QStringLiteral("0");
    };
    static Facts About();
};
