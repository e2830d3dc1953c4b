#include "MainSceneTest.h"

#include "events/leaderboards/HonorChamberManager.h"
#include "events/leaderboards/HonorCupUtil.h"
#include "shop/GiftUtil.h"

using namespace Qt::StringLiterals;

class HonorCupTest : public MainSceneTest {};

TEST_F(HonorCupTest, CupsAreWonOnceAndKeepTheirOrder)
{
    Start();
    EXPECT_TRUE(HonorChamberManager::ClientCups().empty());
    for (const auto &cup : { u"3"_s, u"99"_s, u"1"_s })
        EXPECT_FALSE(GiftUtil::Grant({ { u"chamber_cup"_s, cup } }, {}).empty());
    EXPECT_FALSE(HonorChamberManager::AddNewCup(3));
    EXPECT_EQ(TakeLog().size(), 1);
    EXPECT_EQ(HonorChamberManager::GetCurrentClientCupsAsString(), u"[3,99,1]"_s);

    const auto shown = HonorChamberManager::instance->GetCurrentClientCups(); // without the unknown cup 99
    ASSERT_EQ(shown.size(), 2);
    EXPECT_EQ(shown[0].id, 3);
    EXPECT_EQ(shown[0].descriptionEn, u"First season's gold"_s);
    EXPECT_EQ(shown[1].id, 1);
}

TEST_F(HonorCupTest, AnUnknownCupHasAPicture)
{
    Start();
    const auto unknown = HonorCupUtil::GetHonorCupById(99);
    EXPECT_EQ(unknown.id, 99);
    EXPECT_EQ(unknown.cupType, CupType::None);
    EXPECT_FALSE(unknown.sprite.isEmpty());
}
