#include "RewardRows.h"

#include "RewardTile.h"
#include "core/records/RewardRecords.h"

namespace {

int Place(GiftRewardType type)
{
    using enum GiftRewardType;
    static constexpr GiftRewardType first[] = { border,      double_avatar, avatar, back_card,   front_card,
                                                chamber_cup, souvenir,      music,  sticker_pack };
    const auto found = std::ranges::find(first, type);
    return found == std::end(first) ? 100 + int(type) : int(found - std::begin(first));
}

}

void RewardRows::Show(const std::vector<GiftPanelReward> &rewards)
{
    std::map<int, GiftPanelReward> shown;
    for (const GiftPanelReward &reward : rewards)
        shown[Place(reward.giftRewardType)] = reward;
    for (const auto &old : Children())
        Destroy(old);
    for (const auto &[place, reward] : shown) {
        const auto made = Instantiate<RewardTile>(tile, this);
        if (!made->Show(reward))
            Destroy(made);
    }
}

#include "moc_RewardRows.cpp"
