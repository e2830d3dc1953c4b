#include "GiftPanelUIHelper.h"

#include "RewardRows.h"
#include "core/util/ScrollRectUtil.h"
#include "look/Caption.h"
#include "platform/ui/ScrollView.h"
#include "player/PlayerPanels.h"
#include "stage/LazyScreen.h"

void GiftPanelUIHelper::Init(const std::vector<GiftPanelReward> &rewards, const Words &title,
                             std::function<void()> onSkip)
{
    if (rewards.empty())
        return;
    gifts.push_back({ rewards, title, std::move(onSkip) });
    if (!showing)
        StartTask(showing, ShowAll());
}

Task GiftPanelUIHelper::ShowAll()
{
    while (!gifts.empty()) {
        if (const auto table = PlayerPanels::instance->table; table->ActiveSelf())
            co_await Until([table] { return !table->ActiveSelf(); }); // it would cover the cards
        const Gift gift = std::move(gifts.front());
        gifts.pop_front();
        giftPanelObj->SetActive(true);
        header->SetWords(gift.title);
        tiles->Show(gift.rewards);
        if (tiles->Children().empty())
            Close(); // all are unknown to this version
        else
            StartTask(scrolling, IEScrollToTop());
        co_await Until([this] { return !giftPanelObj->ActiveSelf(); });
        if (gift.onSkip)
            Guarded(this, gift.onSkip);
    }
}

void GiftPanelUIHelper::Close()
{
    giftPanelObj->SetActive(false);
}

// Scrolls a long list from its end to the first rewards.
Task GiftPanelUIHelper::IEScrollToTop()
{
    co_await EndOfFrame();
    giftPanelScroller->SetVerticalPosition(0);
    co_await Run(ScrollRectUtil::IEVerticalScrollToTransformTarget(giftPanelScroller, tiles->Children().at(0),
                                                                   1, QEasingCurve::InOutCubic, 1));
}

#include "moc_GiftPanelUIHelper.cpp"
