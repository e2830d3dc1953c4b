#pragma once

#include "platform/SceneObject.h"

#include <QProperty>

// Reminds the player, even when the game is closed, of what is available again or ends soon:
//     NotificationsManager::instance->SetNotification(u"spin"_s);
// The texts are in assets/config/reminders.json. Setting a reminder again replaces it.
class NotificationsManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<NotificationsManager> instance;
    using SceneObject::SceneObject;

    void Init();
    // In seconds; -1 is the reminder's own delay.
    void SetNotification(const QString &notifId, int duration = -1);

protected:
    void Created() override { instance = this; }

private:
    Task ShowDue();

    QPropertyNotifier language;
};
