#pragma once

#include <QString>

#include <functional>

// The player's language: Persian, unless he has chosen English. Every screen follows a change at once.
class LanguageManager {
public:
    static bool IsFarsi();
    static void SetLanguage(); // applies the stored one
    static void ChangeLanguage();
    static QString Choose(const QString &en, const QString &fa) { return IsFarsi() ? fa : en; }

    // Runs after every change, for what no screen can do by itself.
    static inline std::function<void()> SetLan;
};
