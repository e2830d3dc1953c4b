#pragma once

#include <algorithm>
#include <deque>
#include <functional>
#include <memory>
#include <vector>

// Runs steps one after another, and starts at most one per frame. The next one starts when all copies of the
// current step's token are destroyed, even if the step has failed.
class StepQueue {
public:
    using Token = std::shared_ptr<void>;
    using Step = std::function<void(const Token &token)>;

    struct Entry {
        Step step;
        int kind = -1; // for Remove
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

    // A step that is still running no longer blocks the queue.
    void Clear()
    {
        steps.clear();
        running.reset();
    }

    bool IsEmpty() const { return steps.empty(); } // the last step may still be running
    bool IsSynced() const { return steps.empty() && running.expired(); }

private:
    std::deque<Entry> steps;
    std::weak_ptr<void> running;
};
