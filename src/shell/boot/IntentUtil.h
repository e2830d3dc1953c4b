#pragma once

#include <QString>

#include <functional>

// The codes that a launch link can carry: "scheme…?gift_code=…".
class IntentUtil {
public:
    static void CheckReferral(int maxLevel);
    static void CheckInviteGiftCode(); // for a fresh install
    static QString GetInstallGiftCode();
    static bool IsInstallGiftClaimed();
    static void SaveInstallGiftClaimed();
    static void CheckGiftCode(const QString &intent,
                              const std::function<void(const QString &)> &onCheckGiftCode);

    // A value behind the link's first characters, which are the scheme's; empty when there is none.
    static QString ValueOf(const QString &link, int prefix, QStringView name);
};
