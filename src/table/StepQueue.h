#pragma once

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

    void Add(Step step) { steps.push_back(std::move(step)); }
    void AddInFront(const std::vector<Step> &front)
    {
        steps.insert(steps.begin(), front.begin(), front.end());
    }

    void BeginNext()
    {
        if (steps.empty() || !running.expired())
            return;
        const Step step = std::move(steps.front());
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
    std::deque<Step> steps;
    std::weak_ptr<void> running;
};
