#pragma once

#include <QString>

// The player who invited this one.
class ReferralUtil {
public:
    static void CheckReferral(int maxLevel); // reads the id from the launch link, below that level
    static QString GetReferralId();
    static bool IsReferralInvited(); // whether he has been thanked
    static void SaveReferralInvited();
    static bool IsReferralGiftClaimed(); // whether this player has his own reward
    static void SaveReferralGiftClaimed();
    static void ShareReferralMessage(const QString &message); // through an app of the player's choice
};
