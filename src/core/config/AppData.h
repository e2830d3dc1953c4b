#pragma once

#include <QString>

// Named settings that the server sends with the app configuration. A number may be written as 30, 30.0, 3e1
// or " 30 "; true and false count as 1 and 0. Missing or invalid ones give the caller's default.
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
