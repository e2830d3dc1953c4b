#pragma once

#include "look/Words.h"
#include "platform/Task.h"

// Sends friend requests, and shows the result in a message.
struct FriendRequest {
    static inline const Words SentBefore{
        QStringLiteral("You have already sent this player a request"),
        QStringLiteral("درخواست دوستی را قبلاً فرستاده‌ای")
    };

    static bool IsAllowed(); // otherwise shows which level is needed
    static Task Send(QString clientId);
};
