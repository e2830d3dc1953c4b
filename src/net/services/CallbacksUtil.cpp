#include "CallbacksUtil.h"

void CallbacksUtil::UpdateCallbackTargets()
{
    std::erase_if(targets, [](const auto &target) { return !target; });
    for (const auto &[target, addTarget] : std::exchange(changes, {})) {
        const auto found = std::find(targets.begin(), targets.end(), target);
        if (!target || addTarget == (found != targets.end()))
            continue;
        if (addTarget)
            targets.push_back(target);
        else
            targets.erase(found);
    }
}
