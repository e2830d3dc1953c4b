#pragma once

#include <QString>

class Clipboard {
public:
    static QString Text();
    static void SetText(const QString &text);
};
