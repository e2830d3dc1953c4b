#pragma once

#include "Post.h"
#include "platform/Guarded.h"
#include "platform/Task.h"
#include "platform/records/Record.h"

// The result of a request: the server's answer as a record. It is false if there is none, and then throws
// when used.
template <class Record>
class Reply : public Nullable<Record> {
public:
    Reply() = default;
    Reply(Record record) : Nullable<Record>(std::move(record)) {}
    explicit Reply(const Post::Respond &why) : why(why) {}

    // Whether the server has refused the request; `why.data` has the reason. Otherwise the network, the
    // server or the session has failed, and the request can be repeated.
    bool IsRefused() const
    {
        const int status = why.response_type.toInt();
        return status >= 400 && status < 500 && status != 401 && status != 408 && status != 429;
    }

    Post::Respond why;
};

// Sends a request within a task, and is cancelled with it.
//
//     const auto profile = co_await Ask<OwnProfile>(Social::GetProfile, id);
//     if (profile)
//         Show(profile->client_number);
//
// A QString gets the answer unparsed. Any function that takes the two callbacks works, too:
//     co_await Ask<Board>([](auto done, auto failed) { Social::Leaderboard(name, done, failed, 60s); });
template <class Record>
class [[nodiscard]] Ask : public Wait {
public:
    template <class Operation, class... Arguments>
    explicit Ask(const Operation &operation, const Arguments &...arguments)
        : Ask(std::make_shared<std::optional<Reply<Record>>>())
    {
        operation(
            arguments..., [reply = reply](const Post::Respond &respond) { *reply = Read(respond); },
            [reply = reply](const Post::Respond &why) { reply->emplace(why); });
    }

    Reply<Record> await_resume()
    {
        Pause::await_resume();
        return std::move(**reply);
    }

private:
    using Coming = std::shared_ptr<std::optional<Reply<Record>>>;

    explicit Ask(const Coming &reply)
        : Wait(AfterUpdate, [reply] { return reply->has_value(); }), reply(reply)
    {
    }

    static Reply<Record> Read(const Post::Respond &respond)
    {
        Reply<Record> read(Post::Respond{ .data = respond.data, .response_type = QStringLiteral("500") });
        if constexpr (std::same_as<Record, QString>)
            read = respond.data;
        else
            Guarded("Reading the server's answer", [&] { read = FromDocument<Record>(respond.data); });
        return read;
    }

    Coming reply;
};

// Repeats a request every 20 seconds until the server answers: for things that would otherwise be missing
// until the next start.
//     const auto now = std::make_shared<Reply<QString>>();
//     co_await Run(AskUntilAnswered(Social::GetServerTime, now));
template <class Record>
Task AskUntilAnswered(std::function<void(const Post::Callback &onDone, const Post::Callback &onError)> ask,
                      std::shared_ptr<Reply<Record>> reply)
{
    while (!(*reply = co_await Ask<Record>(ask)) && !reply->IsRefused())
        co_await Seconds(20);
}
