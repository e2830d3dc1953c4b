#pragma once

#include "platform/SceneObject.h"

#include <QProperty>

// Reminds the player, wherever he is by then, of what he can have again or soon has no more:
//     NotificationsManager::instance->SetNotification(u"spin"_s);
// What each reminder says stands in assets/config/reminders.json. Set once more, it takes the place of the
// earlier one.
class NotificationsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<NotificationsManager> instance;
    using SceneObject::SceneObject;

    void Init();
    // In so many seconds; -1 is the reminder's own time.
    void SetNotification(const QString &notifId, int duration = -1);

protected:
    void Created() override { instance = this; }

private:
    Task ShowDue();

    QPropertyNotifier language;
};
