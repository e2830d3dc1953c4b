#include "GameTest.h"

#include "core/store/PlayerData.h"
#include "core/store/Stored.h"
#include "core/store/StoredRecord.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"

class PlayerDataTest : public GameTest {};

TEST_F(PlayerDataTest, ASaveIsTheSameOnAnotherDevice)
{
    PlayerData::Save("coin", 7);
    PlayerData::Save("ratio", 2.5);
    PlayerData::Save("king", true);
    PlayerData::Save("name", QString("0012"));
    PlayerData::Save("bio", QString("چای \"داغ\""));
    Preferences::SetInt("ads", 3);
    const QString save = PlayerData::SaveData();
    EXPECT_EQ(save, R"({
  "bio": "چای \"داغ\"",
  "coin": "7",
  "king": "True",
  "name": "0012",
  "ratio": "2.5"
})");

    Preferences::RemoveAll();
    PlayerData::InitialPrefsFromJson(save);
    EXPECT_EQ(Preferences::Int("coin"), 7);
    EXPECT_EQ(Preferences::Float("ratio"), 2.5f);
    EXPECT_EQ(Preferences::Int("king"), 1);
    EXPECT_EQ(Preferences::Text("name"), "0012");
    EXPECT_FALSE(Preferences::Has("ads"));
    EXPECT_EQ(PlayerData::SaveData(), save);

    PlayerData::InitialPrefsFromJson({});
    PlayerData::InitialPrefsFromJson(R"({"name":null})");
    PlayerData::InitialPrefsFromJson(R"({"coin":9})", { "coin" });
    EXPECT_THROW(PlayerData::InitialPrefsFromJson("[1]"), std::invalid_argument);
    EXPECT_EQ(PlayerData::SaveData(), save);
}

TEST_F(PlayerDataTest, InvalidNumbersInASaveAreClamped)
{
    Preferences::SetInt("lucky", 20);
    PlayerData::InitialPrefsFromJson(
        R"({"coin":-5000,"gem":"9e30","level":"9999999999","lucky":"nan","wincount":[1],"bought_border":-1})");
    EXPECT_EQ(Preferences::Int("coin"), 0);
    EXPECT_EQ(Preferences::Int("gem"), 1'000'000'000);
    EXPECT_EQ(Preferences::Int("level"), 1'000'000'000); // ExpManager limits it to the last level
    EXPECT_EQ(Preferences::Int("lucky"), 20);
    EXPECT_FALSE(Preferences::Has("wincount"));
    EXPECT_EQ(Preferences::Int("bought_border"), -1);

    const QString deep = QString(100'000, '[') + QString(100'000, ']');
    EXPECT_THROW(PlayerData::InitialPrefsFromJson("{\"coin\":" + deep + "}"), std::invalid_argument);
}

TEST_F(PlayerDataTest, ADamagedRecordStartsEmpty)
{
    using Counts = std::map<QString, int>;
    EXPECT_EQ(StoredRecord<Counts>("counts"), Counts());
    Preferences::SetText("counts", "{\"won\":\"3\"}");
    EXPECT_EQ(StoredRecord<Counts>("counts"), (Counts{ { "won", 3 } }));
    Preferences::SetText("counts", "{\"won\":3,");
    EXPECT_EQ(StoredRecord<Counts>("counts"), Counts());
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(PlayerDataTest, AStoredValueIsUsedLikeAField)
{
    Stored<int> coin{ "coin", 5000 };
    Stored<bool> seen{ "seen", false, StoredWhere::DeviceOnly };
    EXPECT_EQ(coin, 5000);
    coin -= 1000;
    seen = true;
    EXPECT_EQ(Preferences::Int("coin"), 4000);
    EXPECT_TRUE(seen);
    EXPECT_FALSE(PlayerData::SaveData().contains("seen"));

    Stored<QDateTime> left{ "left", {} };
    left = Clock::Now();
    EXPECT_EQ(Preferences::Text("left"), "03/21/2026 08:30:00");
    EXPECT_EQ(QDateTime(left), Clock::Now());
}
