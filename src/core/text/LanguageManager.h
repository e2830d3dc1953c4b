#pragma once

#include <QString>

// The player's language: Persian, unless he has chosen English. All screens follow a change at once, through
// Caption and Language.farsi.
class LanguageManager {
public:
    static bool IsFarsi();
    static void SetLanguage(); // applies the stored one
    static void ChangeLanguage();
    static void SetLanguageForReview(); // the reviewers of app stores read English
    static QString Choose(const QString &en, const QString &fa) { return IsFarsi() ? fa : en; }
};
