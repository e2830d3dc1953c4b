#pragma once

#include <functional>
#include <vector>

namespace Server {

// Features publish what has happened without knowing who listens. The event is a struct in the header of the
// feature that publishes it:
//
//     struct PlayerBanned { QString player; };
//     Publish(PlayerBanned{ id });
//
// and another feature listens, at file level or as a member:
//
//     const Listener<PlayerBanned> listener([](const PlayerBanned &banned) { ... });
//
// What a listener writes belongs to the same transaction.
template <class Event>
class Listener {
public:
    explicit Listener(std::function<void(const Event &)> job) : job(std::move(job)) { All().push_back(this); }
    Listener(const Listener &) = delete;
    ~Listener() { std::erase(All(), this); }

    static void NotifyAll(const Event &event)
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

    std::function<void(const Event &)> job;
};

template <class Event>
void Publish(const Event &event)
{
    Listener<Event>::NotifyAll(event);
}

}
