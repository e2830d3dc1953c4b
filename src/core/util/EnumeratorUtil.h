#pragma once

#include "platform/Task.h"

// Small tasks, to be started by the object that waits.
class EnumeratorUtil {
public:
    using Action = std::function<void()>;

    static Task RunAfter(float seconds, Action onDone);
    static Task RunAfterByCondition(float seconds, std::function<bool()> condition, Action onDone);
    static Task RunEvery(float seconds, Action action); // runs it immediately, then every so many seconds
    static Task WaitUntilByCondition(std::function<bool()> condition, Action onDone);
    static Task WaitWhileByCondition(std::function<bool()> condition, Action onDone);
};
