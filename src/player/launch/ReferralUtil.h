#pragma once

#include <QString>

// The player whose invitation has brought this one here.
class ReferralUtil {
public:
    static void CheckReferral(int maxLevel); // takes him from the launch link, below that level
    static QString GetReferralId();
    static bool IsReferralInvited(); // he has been thanked
    static void SaveReferralInvited();
    static bool IsReferralGiftClaimed(); // this one has got his own reward
    static void SaveReferralGiftClaimed();
    static void ShareReferralMessage(const QString &message); // through a program of the player's choice
};
