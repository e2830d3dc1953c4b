#pragma once

#include "Ask.h"
#include "platform/services/Preferences.h"

#include <QUuid>

// The idempotency key for something that the server does only once, such as handing out a gift. It is stored
// until the answer has been processed, so that a lost answer can be requested again, even after a restart.
class IdempotencyKey {
public:
    explicit IdempotencyKey(const QString &what) : name(QStringLiteral("claim ") + what)
    {
        if (!Preferences::Has(name))
            Preferences::SetText(name, QUuid::createUuid().toString(QUuid::Id128));
        key = Preferences::Text(name);
    }

    // Whether a request with this key still lacks its answer, possibly since before a restart.
    static bool IsOpen(const QString &what) { return Preferences::Has(QStringLiteral("claim ") + what); }
    const QString &Key() const { return key; }
    // Call it in the same frame in which the player gets the result. Returns false if an earlier answer has
    // brought it.
    bool Release() const
    {
        const bool isFirst = Preferences::Text(name) == key;
        if (isFirst)
            Preferences::Remove(name);
        return isFirst;
    }

private:
    QString name, key;
};

// Sends a request with such a key, and frees the key in the frame of its answer:
//     const auto gift = co_await AskOnce<QString>(code, Social::ValidateGiftToken, code);
template <class Record>
class [[nodiscard]] AskOnce : public Ask<Record> {
public:
    template <class Operation, class... Arguments>
    explicit AskOnce(const QString &what, const Operation &operation, const Arguments &...arguments)
        : Ask<Record>([&](const Post::Callback &done, const Post::Callback &failed) {
              operation(arguments..., done, failed, std::optional<std::chrono::milliseconds>(),
                        IdempotencyKey(what).Key());
          }),
          key(what)
    {
    }

    Reply<Record> await_resume()
    {
        auto reply = Ask<Record>::await_resume();
        if (reply || reply.IsRefused())
            key.Release();
        return reply;
    }

private:
    IdempotencyKey key;
};
