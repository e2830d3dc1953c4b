#pragma once

#include "platform/records/Enumeration.h"

#include <QImage>
#include <QStringList>

NAMED_ENUM(intentAction, int, edit, view)

// Functions of an Android phone: store pages, other apps, sharing, and pushes while the game is closed. On
// other systems they do nothing.
class AndroidServices {
public:
    // Another app, and where to get it.
    struct AppData {
        QString packageName;
        QString installedAppUri;
        QString appUrl;
        QString id;
    };

    // On first use, reads where pushes come from.
    static AndroidServices &Instance();

    void OpenApps(const AppData &app);
    // In the store that this build was made for.
    void OpenVotePage();
    void OpenProductPage();
    void OpenDeveloperPage();

    void SetGameRunning(bool isRunning);
    void StartNotificationListener();
    QString GetPushGift(); // a gift that came with a push

    void Share(const QString &msg, const QString &path);
    void Share(const QImage &shareImage, const QString &msg = {}); // by default, a text from the settings
    QString GetTextFromDownloads(const QString &fileName);

private:
    QString Call(const QString &method, const QStringList &args);
    void OpenPage(const QString &key, intentAction action, bool withIdentifier = true);

    QString notificationServerUrl;
    QString notificationConfirmUrl;
    int notificationTimeInterval = 0; // seconds
};
