#pragma once

#include "NativeBridge.h"

// What the game asks of Android itself. Elsewhere nothing is installed, and there is no version.
class AndroidUtil {
public:
    static bool IsAndroidAppInstalled(const QString &packageName)
    {
        return NativeBridge::Call(QStringLiteral("PackageManager"), QStringLiteral("getPackageInfo"),
                                  { packageName }) == packageName;
    }
    static int GetAndroidVersion() // its API level, or -1
    {
        const auto version =
            NativeBridge::Call(QStringLiteral("android.os.Build$VERSION"), QStringLiteral("SDK_INT"));
        return version ? version->toInt() : -1;
    }
    static bool HasNotificationPermission() { return Permit("checkSelfPermission") == QStringLiteral("0"); }
    static void RequestNotificationPermission() { Permit("requestPermissions"); } // nobody waits for it

private:
    static std::optional<QString> Permit(const char *operation)
    {
        return NativeBridge::Call(QStringLiteral("androidx.core.app.ActivityCompat"),
                                  QLatin1StringView(operation),
                                  { QStringLiteral("android.permission.POST_NOTIFICATIONS") });
    }
};
