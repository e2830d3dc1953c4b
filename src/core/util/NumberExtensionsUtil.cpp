#include "NumberExtensionsUtil.h"

#include "platform/Random.h"

#include <QLocale>

#include <cmath>
#include <stdexcept>

using namespace Qt::StringLiterals;

int NumberExtensionsUtil::GetRandomRoundedByMultiplier(int minValue, int maxValue, int roundingMultiplier)
{
    const double multiples = std::nearbyint(double(Random::Int(minValue, maxValue)) / roundingMultiplier);
    return int(std::min(multiples * roundingMultiplier, double(maxValue)));
}

float NumberExtensionsUtil::GetRandomRoundedByMultiplier(float minValue, float maxValue,
                                                         int roundingMultiplier)
{
    const float multiples = std::nearbyint(Random::Float(minValue, maxValue) / float(roundingMultiplier));
    return std::min(multiples * float(roundingMultiplier), maxValue);
}

QString NumberExtensionsUtil::Grouped(const QString &text)
{
    if (text.trimmed().isEmpty())
        return {};
    bool isNumber = false;
    const double number = QLocale::c().toDouble(text.trimmed().remove(u','), &isNumber);
    if (!isNumber)
        return text;
    static const QLocale english(QLocale::English, QLocale::UnitedStates);
    QString grouped = english.toString(number, 'f', 2);
    while (grouped.endsWith(u'0'))
        grouped.chop(1);
    if (grouped.endsWith(u'.'))
        grouped.chop(1);
    return grouped;
}

QString NumberExtensionsUtil::SizeSuffix(qint64 value, bool isFaSuffix, int decimalPlaces)
{
    static const QString english[] = { u"bytes"_s, u"KB"_s, u"MB"_s, u"GB"_s, u"TB"_s, u"PB"_s, u"EB"_s };
    static const QString persian[] = { u"بایت"_s,    u"کیلوبایت"_s, u"مگابایت"_s, u"گیگابایت"_s,
                                       u"ترابایت"_s, u"پتابایت"_s,  u"اگزابایت"_s };
    if (decimalPlaces < 0)
        throw std::out_of_range("decimalPlaces");
    const double places = std::pow(10.0, decimalPlaces);
    double size = std::abs(double(value));
    int unit = 0;
    while (std::nearbyint(size * places) / places >= 1000) { // "1.0 KB" instead of "1000.0 bytes"
        size /= 1024;
        ++unit;
    }
    const QString number = QLocale(QLocale::English).toString(value < 0 ? -size : size, 'f', decimalPlaces);
    return u"%1 %2"_s.arg(number, value && isFaSuffix ? persian[unit] : english[unit]);
}
