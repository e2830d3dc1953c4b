#pragma once

#include <chrono>
#include <functional>
#include <memory>

class QObject;

namespace VNRPlexoConnection {

// The one thread of all links, which so need no locks. Nothing on it waits for the game, and nothing of the
// game waits for it until the program ends.
class NetworkThread {
public:
    using Job = std::function<void()>;

    // Runs the job on that thread, in the order of posting: for an object that lives there, unless it is gone
    // by then.
    static void Post(Job job);
    static void Post(QObject *owner, Job job);
    static void PostLater(std::chrono::milliseconds wait, Job job);

    // Moves the object there. It is freed there too, after all that was posted before.
    template <class T>
    static std::shared_ptr<T> Own(std::unique_ptr<T> object)
    {
        Adopt(object.get());
        return std::shared_ptr<T>(object.release(), [](T *object) { Post([object] { delete object; }); });
    }

    // Parent of what outlives its maker there for a while.
    static QObject *Root();

private:
    static void Adopt(QObject *object);
};

}
