#pragma once

#include <QString>

class NumberExtensionsUtil {
public:
    // A random amount below the maximum (a real one up to it), rounded to a multiple. So it can be the
    // maximum, and fall below a minimum that is no multiple.
    static int GetRandomRoundedByMultiplier(int minValue, int maxValue, int roundingMultiplier);
    static float GetRandomRoundedByMultiplier(float minValue, float maxValue, int roundingMultiplier);

    // "1234567" gives "1,234,567". What is no number stays as it is.
    static QString Grouped(const QString &text);
    static QString Grouped(qint64 number) { return Grouped(QString::number(number)); }
    // 1536 bytes are "1.5 KB".
    static QString SizeSuffix(qint64 value, bool isFaSuffix, int decimalPlaces = 1);
};
