#pragma once

#include <QString>

#include <functional>

// The codes that a launch link can carry: "scheme…?gift_code=…".
class IntentUtil {
public:
    static void CheckInvitation(); // the next two: who has invited the player, and with what gift
    static void CheckReferral(int maxLevel);
    static void CheckInviteGiftCode(); // for a fresh install
    static QString GetInstallGiftCode();
    static bool IsInstallGiftClaimed();
    static void SaveInstallGiftClaimed();
    static void CheckGiftCode(const QString &intent,
                              const std::function<void(const QString &)> &onCheckGiftCode);
};
