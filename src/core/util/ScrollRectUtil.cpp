#include "ScrollRectUtil.h"

#include "platform/GameTime.h"
#include "platform/ui/ScrollView.h"

#include <algorithm>

Task ScrollRectUtil::IEVerticalScrollToTransformTarget(Ref<ScrollView> scrollRect, Ref<SceneObject> target,
                                                       float scrollDuration, QEasingCurve animationCurve,
                                                       float firstWaitValue, std::function<void()> onDone)
{
    if (firstWaitValue > 0)
        co_await Seconds(firstWaitValue);
    co_await EndOfFrame();
    const float longest = float(scrollRect->content->height() - scrollRect->height());
    if (longest > 0) {
        const qreal middle = target->mapToItem(&*scrollRect->content, QPointF(0, target->height() / 2)).y();
        const float offset = std::clamp(float(middle - scrollRect->height() / 2), 0.0f, longest);
        const float start = scrollRect->ScrollPosition().y(), end = 1 - offset / longest;
        for (float elapsed = 0; elapsed < scrollDuration;) {
            elapsed += GameTime::FrameSeconds();
            const float share = float(animationCurve.valueForProgress(elapsed / scrollDuration));
            scrollRect->SetVerticalPosition(start + (end - start) * std::clamp(share, 0.0f, 1.0f));
            co_await NextFrame();
        }
        scrollRect->SetVerticalPosition(end);
    }
    if (onDone)
        onDone();
}
