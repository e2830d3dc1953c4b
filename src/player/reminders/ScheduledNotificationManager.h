#pragma once

#include "platform/SceneObject.h"
#include "platform/services/LocalNotifications.h"

struct ChallengeStep;

// Reminders from the server's configuration. Each comes every few days at a fixed time, with a random text.
// Those that are no longer configured are cancelled at the next start.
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
        QString titleEn, titleFa, textEn, textFa; // if there are no random ones
        QStringList titles, texts;                // "English_Persian"; titles and texts are paired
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
