#pragma once

#include "Post.h"
#include "platform/records/Enumeration.h"

#include <charconv>
#include <concepts>

// All values are sent as texts. A flag is "1" or "0", or "True" or "False" for some operations.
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
    int number; // -1 means none
};

// An operation of the server's API: its type, its method, and a key for each argument, in the same order. A
// key like "action=voice" always sends this value; one like "name?" is omitted if its value is empty, and in
// a URL all are. An operation can have a longer timeout for bad connections. Call it with the arguments, then
// optionally the two callbacks and a timeout:
//     Social::BanAccount(clientId, reason, days, onComplete, onError);
// With an idempotency key as last argument, repeated requests are handled only once, even after a restart.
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

// The server's API. Each feature declares its operations in a header beside this one; their callers parse the
// answers.
namespace Social {

using Callback = Post::Callback;
using Kind = RequestType;
using By = RequestMethods;
template <class... Values>
using Operation = SocialOperation<Values...>;

}
