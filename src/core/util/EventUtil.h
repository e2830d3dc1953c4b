#pragma once

#include <QString>

// Tells all analytics services what the player reaches.
class EventUtil {
public:
    static void SendEvent(const QString &eventName);
};
