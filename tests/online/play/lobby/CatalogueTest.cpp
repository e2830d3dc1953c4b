#include "GameTest.h"
#include "core/config/Challenge.h"
#include "online/play/lobby/CategoryModel.h"
#include "online/play/lobby/CustomRoomHelper.h"
#include "online/play/lobby/OnlineCatalogue.h"
#include "online/play/lobby/OnlineData.h"

using namespace Qt::StringLiterals;

class CatalogueTest : public GameTest {
protected:
    using Items = std::map<QString, QString>;

    static std::vector<Challenge> Record(const QString &name,
                                         const std::vector<std::pair<QString, Items>> &rows)
    {
        Challenge record{ .name = name };
        for (const auto &[row, items] : rows) {
            ChallengeStep step{ .name = row, .price = u"50"_s };
            step.win_conditions.emplace();
            for (const auto &[key, value] : items)
                step.win_conditions->push_back({ key, value });
            record.steps.push_back(step);
        }
        return { record };
    }
    static CategoryModel Category(const Items &items)
    {
        return OnlineCatalogue::Categories(Record(u"kinds"_s, { { u"zize_1"_s, items } }), u"kinds").at(0);
    }
    static OnlineGameModeInfo Map(const Items &items)
    {
        return *OnlineCatalogue::OnlineMaps(Record(u"online_maps_data_v2"_s, { { u"Garden_1"_s, items } }))
                    .at(0);
    }
};

TEST_F(CatalogueTest, CategoriesAndMapsDependOnTheVersion)
{
    const Items open{ { u"active"_s, u"1"_s }, { u"enable"_s, u"1"_s } };
    const struct {
        const char *gate, *version;
        bool isOpen;
    } cases[] = { { "since_version", "1.0.0", true },  { "since_version", "1.0.1", false },
                  { "since_version", "0.10.0", true }, { "max_version", "1.0", true },
                  { "max_version", "0.9.9", false },   { "since_version", "soon", true } };
    for (const auto &each : cases) {
        SCOPED_TRACE(each.version);
        Items items = open;
        items[QString::fromLatin1(each.gate)] = QString::fromLatin1(each.version);
        EXPECT_EQ(Category(items).isActive && Category(items).isEnable, each.isOpen);
        EXPECT_EQ(Map(items).isEnable && Map(items).active == 1, each.isOpen);
    }
    TakeLog();
}

TEST_F(CatalogueTest, InvalidCategoriesDontBlockTheLobby)
{
    const auto data = OnlineData::Read(uR"({"is_online_active":1,"categories":"{\"steps\":[{"})"_s);
    ASSERT_TRUE(data);
    EXPECT_TRUE(data->IsOnlineActive);
    EXPECT_EQ(TakeLog(), QStringList{ u"Reading the categories failed: the configuration isn't a list"_s });
}

TEST_F(CatalogueTest, ACategoryCanUseAnotherServer)
{
    EXPECT_EQ(Category({ { u"server_id"_s, u"G1"_s }, { u"current_server"_s, u"b"_s }, { u"b"_s, u"G2"_s } })
                  .serverId,
              u"G2"_s);
    EXPECT_EQ(Category({ { u"server_id"_s, u"G1"_s }, { u"current_server"_s, u"b"_s } }).serverId, u"G1"_s);
}

TEST_F(CatalogueTest, MapsAreReadFromTheirRows)
{
    const OnlineGameModeInfo map = Map({ { u"life_time"_s, u"300"_s },
                                         { u"type"_s, u"2"_s },
                                         { u"payType"_s, u"ticket"_s },
                                         { u"include_chances"_s, u"3-1"_s },
                                         { u"map_color"_s, u"#10203040"_s } });
    EXPECT_EQ(map.id, u"Garden"_s);
    EXPECT_EQ(map.lifeTime, 44);
    EXPECT_TRUE(map.isVexaNetworkRoom && map.haveVisitor && !map.startRoomManually);
    EXPECT_FALSE(map.CoinFee);
    EXPECT_EQ(map.RewardData.RoomEntryType, ResourceType::Ticket);
    EXPECT_EQ(map.includeChances, std::vector<int>({ 3, 1 }));
    EXPECT_EQ(map.mapColor, QColor(0x10, 0x20, 0x30, 0x40));
    EXPECT_EQ(map.notificationCost, -1);
    EXPECT_EQ(TakeLog().size(), 4) << "missing tickets, cups, experience and points";
}

TEST_F(CatalogueTest, OnlyTheMapWithoutAFeeIsOmitted)
{
    auto data = Record(u"online_maps_data_v2"_s, { { u"A_1"_s, {} }, { u"B_2"_s, {} }, { u"C_3"_s, {} } });
    data.at(0).steps.at(1).price = u"free?"_s;
    const auto maps = OnlineCatalogue::OnlineMaps(data);
    ASSERT_EQ(maps.size(), 2u);
    EXPECT_EQ(maps.at(1)->id, u"C"_s);
    EXPECT_EQ(maps.at(1)->index, 1);
    EXPECT_EQ(TakeLog().filter(u"No Backend Fee or Reward"_s).size(), 1);
}

TEST_F(CatalogueTest, CustomRoomsAreRewardedByFeeAndPoints)
{
    const auto reward = CustomRoomHelper::CalculateReward;
    EXPECT_EQ(reward(10, 100, 1000, 7, 500, 7), 50);
    EXPECT_EQ(reward(10, 100, 1000, 7, 50, 7), 10);
    EXPECT_EQ(reward(10, 5000, 1000, 7, 500, 7), 3500);
    EXPECT_EQ(reward(0, 0, 0, 0, 500, 7), 0);
}
