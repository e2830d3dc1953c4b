#pragma once

#include <QString>

#include <functional>

class AppEvents {
public:
    static void Quit();
    static inline std::function<void()> quitter; // takes its place in tests
    // The link that the game was started with, once.
    static QString TakeLaunchLink();
    static QString LaunchLink(); // without taking it
    static void SetLaunchLink(const QString &link);
};
