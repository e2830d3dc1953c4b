#pragma once

#include <QString>

#include <functional>

// A service that reports crashes to the developers, if there is one.
class CrashReports {
public:
    static inline std::function<void(const QString &player)> identify; // sets the player's id
    static inline std::function<void()> close; // stops reporting for the rest of this run

    static void Identify(const QString &player)
    {
        if (identify)
            identify(player);
    }
    static void Close()
    {
        if (close)
            close();
    }
};
