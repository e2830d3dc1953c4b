#pragma once

#include "Post.h"
#include "platform/records/Enumeration.h"

#include <charconv>
#include <concepts>

// How values travel: all as texts. A flag is "1" or "0", unless an operation wants to read "True" or "False".
struct EnumNumber {
    template <class Enum>
        requires std::is_enum_v<Enum>
    EnumNumber(Enum value) : number(int(value))
    {
    }
    int number;
};

struct EnumName {
    template <class Enum>
        requires std::is_enum_v<Enum>
    EnumName(Enum value) : name(NameOf(value))
    {
    }
    QString name;
};

struct SmallEnumName : EnumName {
    template <class Enum>
    SmallEnumName(Enum value) : EnumName(value)
    {
        name = name.toLower();
    }
};

struct TrueOrFalse {
    TrueOrFalse(std::same_as<bool> auto flag) : flag(flag) {}
    bool flag;
};

struct NumberOrNone {
    NumberOrNone(int number) : number(number) {}
    int number; // none is -1
};

// One operation of the server: its kind, its method, and a key for each argument, which have to follow each
// other alike. A key such as "action=voice" always has this value; one such as "name?" is left out when its
// value is empty, as all are that stand in an address. What has to arrive over a poor network, too, has a
// time-out of its own. Called with the arguments, then the two callbacks and another time-out, which all may
// be left out:
//     Social::BanAccount(clientId, reason, days, onComplete, onError);
// One with a key is worked on once, also when a later run of the game sends it again.
template <class... Values>
class SocialOperation {
public:
    using Timeout = std::optional<std::chrono::milliseconds>;

    consteval SocialOperation(RequestType kind, RequestMethods method, const char *keys = "",
                              Timeout timeout = {})
        : kind(kind), method(method), keys(keys), usual(timeout)
    {
        if (CountOpenKeys(keys) != sizeof...(Values))
            throw "each argument needs a key";
    }

    void operator()(const Values &...values, const Post::Callback &onComplete = nullptr,
                    const Post::Callback &onError = nullptr, Timeout timeout = {},
                    const QString &key = {}) const
    {
        SendSocial(kind, method, keys, { ToText(values)... }, onComplete, onError,
                   { timeout ? timeout : usual, {}, key });
    }

private:
    static consteval size_t CountOpenKeys(const char *keys)
    {
        size_t count = 0;
        bool isOpen = false;
        for (const char *letter = keys; *letter; ++letter) {
            const bool isStart = letter == keys || letter[-1] == ' ';
            count += isOpen && isStart;
            isOpen = isStart || (isOpen && *letter != '=');
        }
        return count + isOpen;
    }

    static QString ToText(const QString &text) { return text; }
    static QString ToText(int number) { return QString::number(number); }
    static QString ToText(std::same_as<float> auto number)
    {
        char digits[32];
        return QString::fromLatin1(digits, std::to_chars(digits, std::end(digits), number).ptr - digits);
    }
    static QString ToText(std::same_as<bool> auto flag) { return QString::number(int(flag)); }
    static QString ToText(TrueOrFalse value) { return QLatin1StringView(value.flag ? "True" : "False"); }
    static QString ToText(NumberOrNone value)
    {
        return value.number == -1 ? QString() : ToText(value.number);
    }
    static QString ToText(const EnumNumber &value) { return QString::number(value.number); }
    static QString ToText(const EnumName &value) { return value.name; }

    RequestType kind;
    RequestMethods method;
    const char *keys;
    Timeout usual;
};

void SendSocial(RequestType kind, RequestMethods method, const char *keys, const QStringList &values,
                const Post::Callback &onComplete, const Post::Callback &onError,
                const Post::Options &options);

// The server's API. Each feature declares its operations in a header of its own, beside this one. What an
// answer means is its asker's business.
namespace Social {

using Callback = Post::Callback;
using Kind = RequestType;
using By = RequestMethods;
template <class... Values>
using Operation = SocialOperation<Values...>;

}
