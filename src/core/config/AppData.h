#pragma once

#include <QString>

// Named settings that the server sends with the app configuration. Values may be numbers or texts; one that
// is missing or of the wrong kind gives the caller's default.
class AppData {
public:
    static void Load(const QString &json);
    static void Clear();

    static int Int(const char *key, int standard = 0);
    static double Number(const char *key, double standard = 0);
    static bool Flag(const char *key) { return Int(key) == 1; }
    static QString Text(const char *key, const QString &standard = {});
    static bool Has(const char *key);
};
