#include "GiftPanelUIHelper.h"

#include "RewardTile.h"
#include "core/records/RewardRecords.h"
#include "core/util/ScrollRectUtil.h"
#include "look/Say.h"
#include "platform/ui/ScrollView.h"

namespace {

// The finest come first.
int Place(GiftRewardType type)
{
    using enum GiftRewardType;
    static constexpr GiftRewardType first[] = { border,      double_avatar, avatar, back_card,   front_card,
                                                chamber_cup, souvenir,      music,  sticker_pack };
    const auto found = std::ranges::find(first, type);
    return found == std::end(first) ? 100 + int(type) : int(found - std::begin(first));
}

}

void GiftPanelUIHelper::Init(const std::vector<GiftPanelReward> &rewards, const Words &title,
                             std::function<void()> onSkip)
{
    if (rewards.empty())
        return;
    giftPanelObj->SetActive(true);
    header->SetWords(title);
    std::map<int, GiftPanelReward> shown;
    for (const GiftPanelReward &reward : rewards)
        shown[Place(reward.giftRewardType)] = reward;
    for (const auto &old : tiles->Children())
        Destroy(old);
    for (const auto &[place, reward] : shown) {
        const auto made = Instantiate<RewardTile>(tile, tiles);
        if (!made->Show(reward))
            Destroy(made);
    }
    StartTask(IEScrollToTop());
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
