#pragma once

#include <QString>

class NumberExtensionsUtil {
public:
    // A random amount between the limits, rounded to a multiple. Rounding can reach the maximum, or fall
    // below the minimum.
    static int GetRandomRoundedByMultiplier(int minValue, int maxValue, int roundingMultiplier);
    static float GetRandomRoundedByMultiplier(float minValue, float maxValue, int roundingMultiplier);

    // "1234567" gives "1,234,567". Other texts are returned unchanged.
    static QString Grouped(const QString &text);
    static QString Grouped(qint64 number) { return Grouped(QString::number(number)); }
    // 1536 bytes are "1.5 KB".
    static QString SizeSuffix(qint64 value, bool isFaSuffix, int decimalPlaces = 1);
};
