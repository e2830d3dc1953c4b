#pragma once

#include <deque>
#include <functional>

// Limits the number of parallel requests. The others wait in a queue.
class RequestGate {
public:
    explicit RequestGate(int places) : places(places) {}

    void Enter(std::function<void()> start)
    {
        waiting.push_back(std::move(start));
        StartNext();
    }

    void Leave()
    {
        --running;
        StartNext();
    }

    void DropWaiting() { waiting.clear(); }

private:
    void StartNext()
    {
        while (running < places && !waiting.empty()) {
            const auto start = std::move(waiting.front());
            waiting.pop_front();
            ++running;
            start();
        }
    }

    int places;
    int running = 0;
    std::deque<std::function<void()>> waiting;
};
