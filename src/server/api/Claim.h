#pragma once

#include "Ask.h"
#include "platform/services/Preferences.h"

#include <QUuid>

// What the server does or hands out once, such as a gift. Until its answer has been taken it is asked for
// under the same key: so one that was lost comes again, even when the game has ended in between.
class Claim {
public:
    explicit Claim(const QString &what) : name(QStringLiteral("claim ") + what)
    {
        if (!Preferences::Has(name))
            Preferences::SetText(name, QUuid::createUuid().toString(QUuid::Id128));
        key = Preferences::Text(name);
    }

    const QString &Key() const { return key; }
    // In the frame in which the player gets it. False when an earlier answer has brought it: he has asked
    // twice.
    bool Taken() const
    {
        const bool isFirst = Preferences::Text(name) == key;
        if (isFirst)
            Preferences::Remove(name);
        return isFirst;
    }

private:
    QString name, key;
};

// Asks for it, and ends with the answer's frame:
//     const auto gift = co_await AskOnce<QString>(code, Social::ValidateGiftToken, code);
template <class Record>
class [[nodiscard]] AskOnce : public Ask<Record> {
public:
    template <class Operation, class... Arguments>
    explicit AskOnce(const QString &what, const Operation &operation, const Arguments &...arguments)
        : Ask<Record>([&](const Post::Callback &done, const Post::Callback &failed) {
              operation(arguments..., done, failed, std::optional<std::chrono::milliseconds>(),
                        Claim(what).Key());
          }),
          claim(what)
    {
    }

    Reply<Record> await_resume()
    {
        auto reply = Ask<Record>::await_resume();
        if (reply || reply.IsRefused())
            claim.Taken();
        return reply;
    }

private:
    Claim claim;
};
