#pragma once

#include <algorithm>
#include <deque>
#include <mutex>
#include <span>
#include <vector>

// A thread-safe queue that keeps only the newest items.
template <class T>
class FixedSizeQueue {
public:
    explicit FixedSizeQueue(int maxSize) : _maxSize(maxSize) {}

    void Enqueue(const T &item) { Enqueue(std::span(&item, 1)); }
    void Enqueue(std::span<const T> items)
    {
        const std::lock_guard lock(_lock);
        _queue.insert(_queue.end(), items.begin(), items.end());
        if (const auto over = std::ssize(_queue) - _maxSize; over > 0)
            _queue.erase(_queue.begin(), _queue.begin() + over);
    }

    // Removes and returns all items, oldest first.
    std::vector<T> ReadAll()
    {
        const std::lock_guard lock(_lock);
        const std::vector<T> all(_queue.begin(), _queue.end());
        _queue.clear();
        return all;
    }
    int Count() const
    {
        const std::lock_guard lock(_lock);
        return int(_queue.size());
    }
    bool Contains(const T &item) const
    {
        const std::lock_guard lock(_lock);
        return std::ranges::find(_queue, item) != _queue.end();
    }

private:
    const int _maxSize;
    std::deque<T> _queue;
    mutable std::mutex _lock;
};
