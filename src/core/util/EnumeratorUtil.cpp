#include "EnumeratorUtil.h"

#include <functional>

Task EnumeratorUtil::RunAfter(float seconds, Action onDone)
{
    co_await Seconds(seconds);
    onDone();
}

Task EnumeratorUtil::RunAfterByCondition(float seconds, std::function<bool()> condition, Action onDone)
{
    co_await Seconds(seconds);
    if (condition())
        onDone();
}

Task EnumeratorUtil::RunEvery(float seconds, Action action)
{
    while (true) {
        action();
        co_await Seconds(seconds);
    }
}

Task EnumeratorUtil::WaitUntilByCondition(std::function<bool()> condition, Action onDone)
{
    co_await Until(std::move(condition));
    onDone();
}

Task EnumeratorUtil::WaitWhileByCondition(std::function<bool()> condition, Action onDone)
{
    co_await Until(std::not_fn(std::move(condition)));
    onDone();
}
