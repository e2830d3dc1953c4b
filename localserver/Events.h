#pragma once

#include <functional>
#include <vector>

namespace Server {

// Features publish what has happened without knowing who listens. The event is a struct in the header of the
// feature that publishes it:
//
//     struct PlayerBanned { QString player; };
//     Tell(PlayerBanned{ id });
//
// and another feature listens, at file level or as a member:
//
//     const Hears<PlayerBanned> hears([](const PlayerBanned &banned) { ... });
//
// What a listener writes belongs to the same transaction.
template <class Event>
class Hears {
public:
    explicit Hears(std::function<void(const Event &)> job) : job(std::move(job)) { All().push_back(this); }
    Hears(const Hears &) = delete;
    ~Hears() { std::erase(All(), this); }

    static void TellAll(const Event &event)
    {
        for (const Hears *each : std::vector(All()))
            each->job(event);
    }

private:
    static std::vector<const Hears *> &All()
    {
        static std::vector<const Hears *> all;
        return all;
    }

    std::function<void(const Event &)> job;
};

template <class Event>
void Tell(const Event &event)
{
    Hears<Event>::TellAll(event);
}

}
