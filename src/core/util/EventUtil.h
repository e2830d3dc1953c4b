#pragma once

#include <QString>

// Reports the player's progress to all analytics services.
class EventUtil {
public:
    static void SendEvent(const QString &eventName);
};
