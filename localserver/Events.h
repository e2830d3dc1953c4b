#pragma once

#include <functional>
#include <vector>

namespace Server {

// Features publish what happens without knowing who listens. The event is a struct in the header of the
// feature that publishes it:
//
//     struct PlayerBanned { QString player; };
//     Publish(PlayerBanned{ id });
//
// and another feature listens, at file level or as a member:
//
//     const Listener<PlayerBanned> listener([](const PlayerBanned &banned) { ... });
//
// An event can also be a question. Its listeners fill in the answer, and the publisher gets it back:
//
//     struct ClanMatesCounted { QString player; int others = 0; };
//     const int others = Answered(ClanMatesCounted{ id }).others;
//
//     const Listener<ClanMatesCounted> listener([](ClanMatesCounted &asked) { asked.others = ...; });
//
// Listeners run in any order. What they write belongs to the transaction of the publisher, which is rolled
// back if one of them throws.
template <class Event>
class Listener {
public:
    explicit Listener(std::function<void(Event &)> job) : job(std::move(job)) { All().push_back(this); }
    Listener(const Listener &) = delete;
    ~Listener() { std::erase(All(), this); }

    static void NotifyAll(Event &event)
    {
        for (const Listener *each : std::vector(All()))
            each->job(event);
    }

private:
    static std::vector<const Listener *> &All()
    {
        static std::vector<const Listener *> all;
        return all;
    }

    std::function<void(Event &)> job;
};

template <class Event>
void Publish(Event event)
{
    Listener<Event>::NotifyAll(event);
}

template <class Event>
[[nodiscard]] Event Answered(Event question)
{
    Listener<Event>::NotifyAll(question);
    return question;
}

}
