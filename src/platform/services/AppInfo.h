#pragma once

#include <QString>

// What this game calls itself.
class AppInfo {
public:
    static QString Version() { return QStringLiteral("1.0.0"); }
    static QString Identifier() { return QStringLiteral("com.vexamoor.tavirel"); }
};
