#include "EnumeratorUtil.h"

Task EnumeratorUtil::RunAfter(float seconds, Action onDone)
{
    co_await Seconds(seconds);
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
