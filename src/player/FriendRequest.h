#pragma once

#include "look/Words.h"
#include "platform/Task.h"

// As a seat at the table and a profile send it: messages tell what comes of it.
struct FriendRequest {
    static inline const Words SentBefore{ QStringLiteral("Friend Request Send Before"),
                                          QStringLiteral("درخواست دوستی قبلاً ارسال شده است") };

    static bool IsAllowed(); // or the player is told which level he needs
    static Task Send(QString clientId);
};
