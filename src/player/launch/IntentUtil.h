#pragma once

#include <QString>

#include <functional>

// The codes in a launch link: "scheme…?gift_code=…".
class IntentUtil {
public:
    static void CheckInvitation(); // who invited the player, and with what gift
    static void CheckReferral(int maxLevel);
    static void CheckInviteGiftCode(); // only for new players
    static QString GetInstallGiftCode();
    static bool IsInstallGiftClaimed();
    static void SaveInstallGiftClaimed();
    static void CheckGiftCode(const QString &intent,
                              const std::function<void(const QString &)> &onCheckGiftCode);
};
