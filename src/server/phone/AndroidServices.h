#pragma once

#include "platform/records/Enumeration.h"

#include <QImage>
#include <QStringList>

NAMED_ENUM(intentAction, int, edit, view)

// What an Android phone does for the game: pages of its store, other apps, sharing, and pushes while the game
// is closed. Elsewhere nothing happens.
class AndroidServices {
public:
    // Another app, and where it is to be had.
    struct AppData {
        QString packageName;
        QString installedAppUri;
        QString appUrl;
        QString id;
    };

    // Knows where pushes come from since it was first asked for.
    static AndroidServices &Instance();

    void OpenApps(const AppData &app);
    // Of the store through which this build is paid.
    void OpenVotePage();
    void OpenProductPage();
    void OpenDeveloperPage();

    void SetGameRunning(bool isRunning);
    void StartNotificationListener();
    QString GetPushGift(); // what a push has left for the player

    void Share(const QString &msg, const QString &path);
    void Share(const QImage &shareImage, const QString &msg = {}); // or with the words of the settings
    QString GetTextFromDownloads(const QString &fileName);

private:
    QString Call(const QString &method, const QStringList &args);
    void OpenPage(const QString &key, intentAction action, bool withIdentifier = true);

    QString notificationServerUrl;
    QString notificationConfirmUrl;
    int notificationTimeInterval = 0; // seconds
};
