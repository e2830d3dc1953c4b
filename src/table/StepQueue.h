#pragma once

#include <algorithm>
#include <deque>
#include <functional>
#include <memory>
#include <vector>

// Steps that run one after the other, at most one begun a frame. A step holds the queue with its token: the
// next one begins when the last copy of it is gone, however the step has ended.
class StepQueue {
public:
    using Token = std::shared_ptr<void>;
    using Step = std::function<void(const Token &token)>;

    struct Entry {
        Step step;
        int kind = -1; // by which it can be taken out again
    };

    void Add(Step step, int kind = -1) { steps.push_back({ std::move(step), kind }); }
    void AddInFront(const std::vector<Entry> &front)
    {
        steps.insert(steps.begin(), front.begin(), front.end());
    }
    void Remove(const std::vector<int> &kinds)
    {
        std::erase_if(steps, [&](const Entry &entry) { return std::ranges::count(kinds, entry.kind) > 0; });
    }

    void BeginNext()
    {
        if (steps.empty() || !running.expired())
            return;
        const Step step = std::move(steps.front().step);
        steps.pop_front();
        const Token token = std::make_shared<char>();
        running = token;
        step(token);
    }

    // What still runs holds nothing any more.
    void Clear()
    {
        steps.clear();
        running.reset();
    }

    bool IsEmpty() const { return steps.empty(); } // the last one may still run
    bool IsSynced() const { return steps.empty() && running.expired(); }

private:
    std::deque<Entry> steps;
    std::weak_ptr<void> running;
};
