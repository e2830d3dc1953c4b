#include "GameTest.h"

#include "core/config/AppData.h"
#include "core/config/Challenge.h"

class ChallengeTest : public GameTest {};

TEST_F(ChallengeTest, ReadsTheServersConfiguration)
{
    const auto all =
        Challenge::ReadAll(R"([{"name":"maps","active":true,"start_date":"5","unknown":[1],"steps":[
        {"name":"Shiraz_1","price":250,
         "win_conditions":[{"item":"lvl","item_count":" 12 "},{"item":"lvl","item_count":"13"},
                           {"item":"share","item_count":"0.75"},{"item":"payType","item_count":"ticket"}],
         "rewards":[{"item":"coin","item_count":500}]},
        {"name":"Yazd"}]}])");
    const Challenge *maps = Challenge::Find(all, u"maps");
    ASSERT_TRUE(maps && maps->active);
    EXPECT_EQ(maps->start_date, 5);
    EXPECT_FALSE(Challenge::Find(all, u"Maps"));
    const ChallengeStep &shiraz = maps->steps.at(0);
    EXPECT_EQ(shiraz.price, "250");
    EXPECT_EQ(ChallengeStepUtil::TryGetWinConditionItemIntValue(shiraz, u"lvl"), 12);
    EXPECT_EQ(ChallengeStepUtil::TryGetWinConditionItemDoubleValue(shiraz, u"share"), 0.75);
    EXPECT_EQ(ChallengeStepUtil::TryGetRewardItemIntValue(shiraz, u"coin"), 500);
    EXPECT_TRUE(ChallengeStepUtil::IsTicketPayType(shiraz));
    EXPECT_FALSE(ChallengeStepUtil::TryGetWinConditionItemIntValue(shiraz, u"LVL"));
    EXPECT_EQ(TakeLog(), QStringList());

    EXPECT_FALSE(ChallengeStepUtil::TryGetWinConditionItemIntValue(shiraz, u"share"));
    EXPECT_FALSE(ChallengeStepUtil::TryGetRewardItemValue(maps->steps.at(1), u"coin"));
    EXPECT_EQ(TakeLog().size(), 2);
    EXPECT_TRUE(Challenge::ReadAll("").empty());
    EXPECT_ANY_THROW(Challenge::ReadAll("{}"));
}

TEST_F(ChallengeTest, AppDataFallsBackToTheDefault)
{
    AppData::Load(R"({"a":"12","b":7,"c":"abc","d":1,"e":null,"f":2.5})");
    EXPECT_EQ(AppData::Int("a"), 12);
    EXPECT_EQ(AppData::Int("b"), 7);
    EXPECT_EQ(AppData::Int("c", 3), 3);
    EXPECT_EQ(AppData::Int("f", 3), 3);
    EXPECT_EQ(AppData::Number("f"), 2.5);
    EXPECT_TRUE(AppData::Flag("d"));
    EXPECT_FALSE(AppData::Has("e"));
    EXPECT_EQ(AppData::Text("b"), "7");
    AppData::Load(R"({"a":30.0,"b":5e7,"c":" 7 ","d":true,"e":"+7","f":1e30})");
    EXPECT_EQ(AppData::Int("a"), 30);
    EXPECT_EQ(AppData::Int("b"), 50'000'000);
    EXPECT_EQ(AppData::Int("c"), 7);
    EXPECT_TRUE(AppData::Flag("d"));
    EXPECT_EQ(AppData::Int("e"), 7);
    EXPECT_EQ(AppData::Int("f", 3), 3);
    EXPECT_ANY_THROW(AppData::Load("nonsense"));
    EXPECT_EQ(AppData::Int("a", 3), 3);
    AppData::Clear();
}
