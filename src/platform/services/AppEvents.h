#pragma once

#include <QString>

#include <functional>

class AppEvents {
public:
    // Whether the player is using the game. Opening a link sets it to false until he returns, because the
    // browser may open beside the game, and only after some seconds.
    static bool IsPlayerHere();
    static void SetPlayerHere(bool here);
    static qint64 SecondsIdle(); // since the last input
    static void NoteInput();

    static void Quit();
    static inline std::function<void()> quitter; // replaces it in tests
    // The link that the game was started with. Can be taken once.
    static QString TakeLaunchLink();
    static QString LaunchLink(); // without removing it
    static void SetLaunchLink(const QString &link);
    // Links that are opened while the game runs. They start a second process, which passes the link on and
    // exits.
    static inline std::function<void(const QString &link)> onLink;
    static void ListenForLinks();
    static bool SendToRunningGame(const QString &link); // false if no game is running
};
