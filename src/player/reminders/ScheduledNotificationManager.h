#pragma once

#include "platform/SceneObject.h"
#include "platform/services/LocalNotifications.h"

struct ChallengeStep;

// The reminders that the operators set with the configuration: each comes every few days at its hour, with
// words drawn by lot. What they no longer set is called off with the next start.
class ScheduledNotificationManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<ScheduledNotificationManager> Instance;
    using SceneObject::SceneObject;

    struct ScheduledNotification {
        QString id;
        QString fireTime; // "20:30"
        bool isAndroidEnabled = false;
        int repeatInterval = 0;                   // days
        QString titleEn, titleFa, textEn, textFa; // without other messages
        QStringList titles, texts;                // "English_Persian", each title with its text
    };

    std::vector<ScheduledNotification> scheduledNotifications;

    void Init();
    static int GetNotificationId(const QString &notificationIdString); // the same in every run

protected:
    void Created() override { Instance = this; }

private:
    static void CheckPermissions();
    void LoadNotifications();
    void CancelNotifications();
    static void Schedule(const ScheduledNotification &notification);
};
