#pragma once

#include <QString>

#include <functional>

// A service that sends the makers what has failed, on its own. Without one nothing is sent.
class CrashReports {
public:
    static inline std::function<void(const QString &player)> identify; // whose game it is
    static inline std::function<void()> close;                         // it sends nothing more in this run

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
