#pragma once

#include "NativeBridge.h"

// Functions of Android. On other systems, no app is installed, and the version is -1.
class AndroidUtil {
public:
    static bool IsAndroidAppInstalled(const QString &packageName)
    {
        return NativeBridge::Call(QStringLiteral("PackageManager"), QStringLiteral("getPackageInfo"),
                                  { packageName }) == packageName;
    }
    static int GetAndroidVersion() // the API level, or -1
    {
        const auto version =
            NativeBridge::Call(QStringLiteral("android.os.Build$VERSION"), QStringLiteral("SDK_INT"));
        return version ? version->toInt() : -1;
    }
    static bool HasNotificationPermission() { return Permit("checkSelfPermission") == QStringLiteral("0"); }
    static void RequestNotificationPermission() { Permit("requestPermissions"); } // the result is ignored

private:
    static std::optional<QString> Permit(const char *operation)
    {
        return NativeBridge::Call(QStringLiteral("androidx.core.app.ActivityCompat"),
                                  QLatin1StringView(operation),
                                  { QStringLiteral("android.permission.POST_NOTIFICATIONS") });
    }
};
