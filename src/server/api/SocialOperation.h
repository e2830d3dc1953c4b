#pragma once

#include "Post.h"
#include "platform/records/Enumeration.h"

#include <concepts>

// How values travel: all as texts.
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

// One operation of the server: its kind, its method, and a key for each argument, which have to follow each
// other alike. A key such as "action=voice" always has this value. Called with the arguments, then the two
// callbacks and a time-out, which all may be left out:
//     Social::BanAccount(reason, days, clientId, onComplete, onError);
template <class... Values>
class SocialOperation {
public:
    consteval SocialOperation(RequestType kind, RequestMethods method, const char *keys = "")
        : kind(kind), method(method), keys(keys)
    {
        if (CountOpenKeys(keys) != sizeof...(Values))
            throw "each argument needs a key";
    }

    void operator()(const Values &...values, const Post::Callback &onComplete = nullptr,
                    const Post::Callback &onError = nullptr,
                    std::optional<std::chrono::milliseconds> timeout = {}) const
    {
        SendSocial(kind, method, keys, { ToText(values)... }, onComplete, onError, timeout);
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
    static QString ToText(std::same_as<bool> auto flag) { return QString::number(int(flag)); }
    static QString ToText(const EnumNumber &value) { return QString::number(value.number); }
    static QString ToText(const EnumName &value) { return value.name; }

    RequestType kind;
    RequestMethods method;
    const char *keys;
};

void SendSocial(RequestType kind, RequestMethods method, const char *keys, const QStringList &values,
                const Post::Callback &onComplete, const Post::Callback &onError,
                std::optional<std::chrono::milliseconds> timeout);
