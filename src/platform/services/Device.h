#pragma once

#include <QString>
#include <QUrl>

#include <optional>

// Information about the device.
class Device {
public:
    // Stays the same even if the preferences are deleted. It works as a password: never log it.
    static QString Id();
    static QString IdIn(const QString &path); // of the file that stores it
    static QString TimeZoneText();            // "+03:30"
    static QString GetMacAddress();           // of the first connected network adapter, "001A2B3C4D5E"
    // Whether there is a network connection to this server. A server on this machine can always be reached.
    static bool IsOnline(const QUrl &server);
    static inline std::optional<bool> hasNetwork; // overrides the result in tests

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
