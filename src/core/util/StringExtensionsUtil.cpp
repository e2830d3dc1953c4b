#include "StringExtensionsUtil.h"

#include "platform/Random.h"

#include <QLocale>
#include <QRegularExpression>

#include <cmath>
#include <stdexcept>

using namespace Qt::StringLiterals;

namespace {

bool IsWhole(const QString &text, const QRegularExpression &expression)
{
    return expression.match(text).hasMatch();
}

// With one decimal, unless it is 0.
QString Short(double number, QChar unit)
{
    QString text = QString::number(std::round(number * 10) / 10, 'f', 1);
    if (text.endsWith(".0"_L1))
        text.chop(2);
    return text + unit;
}

QString Unescaped(QStringView text)
{
    return QString::fromUtf8(QByteArray::fromPercentEncoding(text.toUtf8().replace('+', ' ')));
}

}

QString StringExtensionsUtil::FirstCharToUpper(const QString &input)
{
    if (input.isEmpty())
        throw std::invalid_argument("input cannot be empty");
    return input.first(1).toUpper() + input.sliced(1);
}

QString StringExtensionsUtil::FormatNumber(qint64 number)
{
    if (number < 1000)
        return QLocale(QLocale::English).toString(number);
    if (number < 100'000)
        return Short(double(number) / 1000, u'K');
    if (number < 1'000'000)
        return QString::number(number / 1000) + u'K';
    return Short(double(number) / 1'000'000, u'M');
}

std::optional<int> StringExtensionsUtil::ToInt(const QString &text)
{
    const double number = ToDouble(text).value_or(NAN);
    const bool isWhole = number == std::trunc(number) && std::abs(number) <= INT_MAX;
    return isWhole ? std::optional(int(number)) : std::nullopt;
}

std::optional<double> StringExtensionsUtil::ToDouble(const QString &text)
{
    bool fine = false;
    const double number = QLocale::c().toDouble(text.trimmed(), &fine);
    return fine ? std::optional(number) : std::nullopt;
}

QString StringExtensionsUtil::Base64Encode(const QString &text)
{
    return QString::fromLatin1(text.toUtf8().toBase64());
}

QString StringExtensionsUtil::Base64Decode(const QString &base64)
{
    const auto bytes =
        QByteArray::fromBase64Encoding(base64.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    if (!bytes)
        throw std::invalid_argument("the text isn't valid Base64");
    return QString::fromUtf8(*bytes);
}

QString StringExtensionsUtil::RandomString(int length)
{
    static const QString characters = u"ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789"_s;
    QString text;
    while (text.size() < length)
        text += characters[Random::Int(0, int(characters.size()))];
    return text;
}

QString StringExtensionsUtil::LatinDigits(const QString &text)
{
    QString digits;
    for (const QChar character : text) {
        if (character.isDigit())
            digits += QString::number(character.digitValue());
    }
    return digits;
}

QString StringExtensionsUtil::WithLatinDigits(QString text)
{
    for (QChar &character : text) {
        if (character.isDigit())
            character = QChar(u'0' + character.digitValue());
    }
    return text;
}

bool StringExtensionsUtil::IsValidPhoneNumber(const QString &text)
{
    static const QRegularExpression phone(uR"(\A09[0-9]{9}\z)"_s);
    return IsWhole(text, phone);
}

bool StringExtensionsUtil::IsValidEmailAddress(const QString &text)
{
    static const QRegularExpression address(uR"(\A[\w.\-]+@[\w\-]+(\.\w{2,3})+\z)"_s,
                                            QRegularExpression::UseUnicodePropertiesOption);
    return IsWhole(text, address);
}

bool StringExtensionsUtil::IsEnglishName(const QString &text)
{
    static const QRegularExpression name(uR"(\A[A-Za-z0-9_-]+\z)"_s);
    return IsWhole(text, name);
}

QString StringExtensionsUtil::Beginning(const QString &text, int length)
{
    const QString beginning = text.left(length);
    return !beginning.isEmpty() && beginning.back().isHighSurrogate() ? beginning.chopped(1) : beginning;
}

// Matches emoji that consist of several characters, such as families and flags, as a whole.
QString StringExtensionsUtil::RemoveEmoji(const QString &text)
{
    static const QRegularExpression emoji(uR"((?x) [#*0-9] \x{FE0F}? \x{20E3}
            | [\x{1F1E6}-\x{1F1FF}]{2}
            | \x{1F3F4} [\x{E0061}-\x{E007A}]+ \x{E007F}
            | (?<one> (?![#*0-9\x{1F1E6}-\x{1F1FF}]) \p{Emoji} (?: \x{FE0F} | \p{Emoji_Modifier} )? )
              (?: \x{200D} (?&one) )*)"_s);
    return QString(text).remove(emoji);
}

std::vector<std::pair<QString, QString>> StringExtensionsUtil::ParseQueryString(QStringView query)
{
    if (query.startsWith(u'?'))
        query = query.sliced(1);
    std::vector<std::pair<QString, QString>> pairs;
    if (query.isEmpty())
        return pairs;
    for (const QStringView part : query.split(u'&')) {
        const qsizetype equals = part.indexOf(u'=');
        pairs.emplace_back(equals < 0 ? QString() : Unescaped(part.first(equals)),
                           Unescaped(part.sliced(equals + 1)));
    }
    return pairs;
}
