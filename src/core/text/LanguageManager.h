#pragma once

#include <QString>

// The player's language: Persian, unless he has chosen English. Every screen follows a change at once,
// through Say and Language.farsi.
class LanguageManager {
public:
    static bool IsFarsi();
    static void SetLanguage(); // applies the stored one
    static void ChangeLanguage();
    static void SetLanguageForReview(); // those who check the game for a store read English
    static QString Choose(const QString &en, const QString &fa) { return IsFarsi() ? fa : en; }
};
