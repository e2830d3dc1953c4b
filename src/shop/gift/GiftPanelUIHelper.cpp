#include "GiftPanelUIHelper.h"

#include "RewardRows.h"
#include "core/records/RewardRecords.h"
#include "core/util/ScrollRectUtil.h"
#include "look/Say.h"
#include "platform/ui/ScrollView.h"

void GiftPanelUIHelper::Init(const std::vector<GiftPanelReward> &rewards, const Words &title,
                             std::function<void()> onSkip)
{
    if (rewards.empty())
        return;
    StopTask(scrolling); // of what it has shown before
    giftPanelObj->SetActive(true);
    header->SetWords(title);
    tiles->Show(rewards);
    if (tiles->Children().empty())
        Close(); // this version knows none of them
    else
        StartTask(scrolling, IEScrollToTop());
    if (onSkip)
        StartTask(IEWaitForSkip(std::move(onSkip)));
}

void GiftPanelUIHelper::Close()
{
    giftPanelObj->SetActive(false);
}

// A long list opens at its end and glides up to the first tiles.
Task GiftPanelUIHelper::IEScrollToTop()
{
    co_await EndOfFrame();
    giftPanelScroller->SetVerticalPosition(0);
    co_await Run(ScrollRectUtil::IEVerticalScrollToTransformTarget(giftPanelScroller, tiles->Children().at(0),
                                                                   1, QEasingCurve::InOutCubic, 1));
}

Task GiftPanelUIHelper::IEWaitForSkip(std::function<void()> onSkip)
{
    co_await Until([this] { return !giftPanelObj->ActiveSelf(); });
    onSkip();
}

#include "moc_GiftPanelUIHelper.cpp"
