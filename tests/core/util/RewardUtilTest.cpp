#include "GameTest.h"

#include "core/util/CosmeticsUtil.h"
#include "core/util/LeaderboardUtil.h"
#include "shop/GiftUtil.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

class RewardUtilTest : public GameTest {};

TEST_F(RewardUtilTest, LeaderboardsHaveMetaData)
{
    const LeaderboardUtil::MetaData more{ { u"a"_s, u"7"_s }, { u"b"_s, u"1.5"_s }, { u"c"_s, u"7x"_s } };
    EXPECT_EQ(LeaderboardUtil::TryGetMetaItemIntValue(more, u"a"_s), 7);
    EXPECT_EQ(LeaderboardUtil::TryGetMetaItemDoubleValue(more, u"b"_s), 1.5);
    EXPECT_EQ(LeaderboardUtil::TryGetMetaItemIntValue(more, u"d"_s), std::nullopt);
    EXPECT_EQ(TakeLog().size(), 0);
    EXPECT_EQ(LeaderboardUtil::TryGetMetaItemIntValue(more, u"c"_s), std::nullopt);
    EXPECT_EQ(TakeLog().size(), 1);

    const auto rewards = LeaderboardUtil::GetLeaderBoardCustomRewards(
        { { "custom_reward_types", { "COIN", "moon" } }, { "custom_reward_values", { "500", "1" } } });
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_EQ(rewards[0]->rewardType, GiftRewardType::coin);
    EXPECT_EQ(rewards[0]->rewardValue, u"500"_s);
    EXPECT_FALSE(rewards[1]);
}

TEST_F(RewardUtilTest, NewItemsAreOfferedEachDay)
{
    const auto draw = [](GiftRewardType type, int first, int last, const std::vector<GiftUtil::Item> &items) {
        DailyRewardItem day{ .giftRewardType = type, .dailyValue = -5 };
        GiftUtil::UpdateDailyGiftAmountValue(day, first, last, 50, items);
        return day.dailyValue;
    };
    EXPECT_EQ(draw(GiftRewardType::coin, 90, 110, {}), 100);
    EXPECT_EQ(draw(GiftRewardType::vip, 3, 4, {}), 3);
    EXPECT_EQ(draw(GiftRewardType::back_card, 6, 7, {}), 6);
    EXPECT_EQ(draw(GiftRewardType::border, 6, 7, {}), -5);
    const std::vector<GiftUtil::Item> avatars{ { 1, true }, { 2, false }, { 3, true }, { 4, false } };
    for (int day = 0; day < 50; ++day)
        EXPECT_EQ(draw(GiftRewardType::avatar, 1, 4, avatars), 2);
}

TEST_F(RewardUtilTest, EveryCardHasAPicture)
{
    CosmeticsUtil::BackCards backs(2);
    backs[0].id = 3;
    backs[1].id = 5;
    backs[1].sprite = Sprite(u"cardbacks/5"_s);
    EXPECT_EQ(CosmeticsUtil::GetBackCardWithId(backs, 99, true), &backs[0]);
    EXPECT_EQ(CosmeticsUtil::GetBackCardWithId(backs, 99, false), nullptr);
    EXPECT_EQ(CosmeticsUtil::GetBackCardWithId({}, 99, true), nullptr);
    EXPECT_EQ(CosmeticsUtil::GetBackCardSpriteById(backs, 5), Sprite(u"cardbacks/5"_s));
    EXPECT_TRUE(CosmeticsUtil::GetBackCardSpriteById(backs, 99));

    CosmeticsUtil::FrontCards fronts(1);
    fronts[0].frontSprites = { Sprite(u"a"_s), Sprite(u"b"_s) };
    EXPECT_EQ(CosmeticsUtil::GetFrontCardSpriteById(fronts, 0), Sprite(u"b"_s));
    EXPECT_TRUE(CosmeticsUtil::GetFrontCardSpriteById(fronts, 1));
}

TEST_F(RewardUtilTest, ChosenFacesAreFoundByIdThenByIndex)
{
    CosmeticsUtil::FrontCards fronts(3);
    fronts[0].id = 2;
    fronts[1].id = 0;
    fronts[2].id = 30;
    const std::pair<int, int> places[] = { { 2, 0 }, { 0, 1 }, { 30, 2 }, { 1, 1 }, { 3, 0 }, { -1, 0 } };
    for (const auto &[stored, place] : places)
        EXPECT_EQ(&CosmeticsUtil::GetChosenFrontCard(fronts, stored), &fronts[place]) << stored;
}
