#pragma once

#include <QString>

#include <optional>
#include <utility>
#include <vector>

class StringExtensionsUtil {
public:
    static QString FirstCharToUpper(const QString &input);
    static QString FormatNumber(qint64 number);           // 1260 gives "1.3K", 1500000 "1.5M"
    static std::optional<int> ToInt(const QString &text); // also " 30.0 " and "3e1"; none when it isn't whole
    static std::optional<double> ToDouble(const QString &text);
    static QString Base64Encode(const QString &text);
    static QString Base64Decode(const QString &base64); // throws when it is none
    static QString RandomString(int length);            // of capital letters and digits

    static QString LatinDigits(const QString &text);     // those alone, of whatever script
    static QString WithLatinDigits(QString text);        // the same text, as another keyboard types it
    static bool IsValidPhoneNumber(const QString &text); // of a mobile phone in Iran
    static bool IsValidEmailAddress(const QString &text);
    static bool IsEnglishName(const QString &text); // letters, digits, "_" and "-"
    static QString RemoveEmoji(const QString &text);
    static QString Beginning(const QString &text, int length); // shorter when that would cut an emoji in two

    // The names and values behind a link's "?", unescaped; a value without "=" has no name.
    static std::vector<std::pair<QString, QString>> ParseQueryString(QStringView query);
};
