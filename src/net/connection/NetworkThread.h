#pragma once

#include <chrono>
#include <functional>
#include <memory>

class QObject;

namespace VNRPlexoConnection {

// One thread for all connections, which therefore need no locks. Neither it nor the main thread waits for the
// other, until the program ends.
class NetworkThread {
public:
    using Job = std::function<void()>;

    // Runs the job on that thread, in the order of posting. With an owner, the job is dropped if that was
    // deleted.
    static void Post(Job job);
    static void Post(QObject *owner, Job job);
    static void PostLater(std::chrono::milliseconds wait, Job job);

    // Moves the object to that thread, where it will also be deleted, after everything posted before.
    template <class T>
    static std::shared_ptr<T> Own(std::unique_ptr<T> object)
    {
        Adopt(object.get());
        return std::shared_ptr<T>(object.release(), [](T *object) { Post([object] { delete object; }); });
    }

    // A parent for objects that have to outlive their owner for a while.
    static QObject *Root();

private:
    static void Adopt(QObject *object);
};

}
