#pragma once

#include <QString>

enum class Platform { Desktop, Android, Ios };

// The game's name, version and platform.
class AppInfo {
public:
    static QString Version() { return QStringLiteral("1.0.0"); }
    static QString Identifier() { return QStringLiteral("com.vexamoor.tavirel"); }

#if defined Q_OS_ANDROID
    static inline Platform platform = Platform::Android;
#elif defined Q_OS_IOS
    static inline Platform platform = Platform::Ios;
#else
    static inline Platform platform = Platform::Desktop; // tests also use the others
#endif
};
