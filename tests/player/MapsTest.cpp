#include "GameTest.h"

#include "core/config/Challenge.h"
#include "offline/cities/Cities.h"
#include "offline/cities/OfflineGameModeInfo.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"

#include <set>

using namespace Qt::StringLiterals;

class MapsTest : public GameTest {};

TEST_F(MapsTest, TheConfigurationSortsAndChangesTheBuiltInMaps)
{
    Load<UIManager>(u"MainGame"_s);
    Step();
    const auto manager = GameManager::instance;
    manager->GameData = Challenge::ReadAll(uR"([{"name":"offline_maps_data","steps":[
        {"name":"LISBON_1","price":"75","rewards":[{"item":"coin","item_count":"-1"}],"win_conditions":[]},
        {"name":"atlantis_2","price":"1"},
        {"name":"sydney_3","price":"free","rewards":[],"win_conditions":[{"item":"lvlUnlock","item_count":"3"},{"item":"map_color","item_count":"#nothing"},{"item":"include_chances","item_count":""}]}
    ]}])"_s);
    manager->GameInit();
    EXPECT_EQ(TakeLog().size(), 3) << "an unknown map, an invalid price, and no categories";
    ASSERT_EQ(Cities::instance->offlineGameModeInfo.size(), 2u);
    const auto &lisbon = *Cities::instance->offlineGameModeInfo[0],
               &sydney = *Cities::instance->offlineGameModeInfo[1];
    EXPECT_EQ(lisbon.pay, 75);
    EXPECT_EQ(lisbon.winCondition, 3) << "the game's default";
    EXPECT_EQ(sydney.index, 1);
    EXPECT_EQ(sydney.pay, 50);
    EXPECT_EQ(sydney.lvlNeed, 3);
    EXPECT_FALSE(sydney.includeChances.empty()) << "otherwise no hand can be dealt";
    EXPECT_EQ(Cities::instance->currentOfflineGameModeInfo.size(), 1u) << "a negative reward hides the card";
}

TEST_F(MapsTest, WithoutConfigurationTheBuiltInMapsAreUsed)
{
    Load<UIManager>(u"MainGame"_s);
    Step();
    GameManager::instance->GameData.clear();
    GameManager::instance->GameInit();
    EXPECT_EQ(TakeLog().size(), 2) << "both maps and categories are missing";
    EXPECT_EQ(Cities::instance->offlineGameModeInfo.size(), 10u);
    EXPECT_EQ(Cities::instance->currentOfflineGameModeInfo.size(), 10u);
}

TEST_F(MapsTest, EachCityHasItsOwnBackgroundAndColour)
{
    Load<UIManager>(u"MainGame"_s);
    Step();
    GameManager::instance->GameInit();
    std::set<QString> backgrounds, colours;
    for (const auto &map : Cities::instance->offlineGameModeInfo) {
        EXPECT_TRUE(Sprite::Exists(map->background.Name() + u"_cloth"_s)) << qPrintable(map->id);
        backgrounds.insert(map->background.Name());
        colours.insert(map->bgColor.name());
    }
    EXPECT_EQ(backgrounds.size(), Cities::instance->offlineGameModeInfo.size());
    EXPECT_EQ(colours.size(), Cities::instance->offlineGameModeInfo.size());
}
