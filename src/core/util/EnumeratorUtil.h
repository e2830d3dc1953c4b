#pragma once

#include "platform/Task.h"

// Short tasks, for StartTask of the object that waits.
class EnumeratorUtil {
public:
    using Action = std::function<void()>;

    static Task RunAfter(float seconds, Action onDone);
    static Task RunAfterByCondition(float seconds, std::function<bool()> condition, Action onDone);
    static Task RunEvery(float seconds, Action action); // the first time at once
    static Task WaitUntilByCondition(std::function<bool()> condition, Action onDone);
    static Task WaitWhileByCondition(std::function<bool()> condition, Action onDone);
};
