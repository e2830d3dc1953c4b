#pragma once

#include <QString>

#include <optional>
#include <utility>
#include <vector>

class StringExtensionsUtil {
public:
    static QString FirstCharToUpper(const QString &input);
    static QString FormatNumber(qint64 number);           // 1260 gives "1.3K", 1500000 "1.5M"
    static std::optional<int> ToInt(const QString &text); // also " 30.0 " and "3e1"; empty if not an integer
    static std::optional<double> ToDouble(const QString &text);
    static QString Base64Encode(const QString &text);
    static QString Base64Decode(const QString &base64); // throws if it's invalid
    static QString RandomString(int length);            // capital letters and digits

    static QString LatinDigits(const QString &text);     // only the digits, converted from any script
    static QString WithLatinDigits(QString text);        // the whole text, with its digits converted
    static bool IsValidPhoneNumber(const QString &text); // a mobile number in Iran
    static bool IsValidEmailAddress(const QString &text);
    static bool IsEnglishName(const QString &text); // letters, digits, "_" and "-"
    static QString RemoveEmoji(const QString &text);
    static QString Beginning(const QString &text, int length); // shortened without splitting an emoji

    // The names and values after a link's "?", unescaped. A part without "=" is a value without a name.
    static std::vector<std::pair<QString, QString>> ParseQueryString(QStringView query);
};
