#pragma once

#include <QString>

class AppEvents {
public:
    static void Quit();
    // The link that the game was started with, once.
    static QString TakeLaunchLink();
    static void SetLaunchLink(const QString &link);
};
