#pragma once

#include <QString>

#include <functional>

class AppEvents {
public:
    // Whether the window has the player's attention. After a link was opened it hasn't, until he comes back:
    // the browser may open beside the game, and seconds later.
    static bool IsPlayerHere();
    static void SetPlayerHere(bool here);
    static qint64 SecondsOfRest(); // since he has last moved the mouse or pressed anything
    static void NoteInput();

    static void Quit();
    static inline std::function<void()> quitter; // takes its place in tests
    // The link that the game was started with, once.
    static QString TakeLaunchLink();
    static QString LaunchLink(); // without taking it
    static void SetLaunchLink(const QString &link);
    // Further links, while the game runs: a second start hands its own over, and ends when that succeeds.
    static inline std::function<void(const QString &link)> onLink;
    static void HearLinks();
    static bool HandOver(const QString &link); // false where no game runs
};
