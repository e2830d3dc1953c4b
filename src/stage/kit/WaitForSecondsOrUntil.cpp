#include "WaitForSecondsOrUntil.h"

#include <algorithm>

Wait WaitForSecondsOrUntil(float maxWaitTime, std::vector<std::function<bool()>> conditions)
{
    const double end = GameTime::Now() + maxWaitTime;
    return Until([end, conditions = std::move(conditions)] {
        return std::ranges::any_of(conditions, [](const auto &holds) { return holds(); }) ||
               GameTime::Now() >= end;
    });
}
