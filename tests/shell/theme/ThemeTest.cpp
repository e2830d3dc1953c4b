#include "MainSceneTest.h"

#include "core/config/Challenge.h"
#include "shell/theme/ThemeManager.h"
#include "stage/content/AssetBundleManager.h"

using namespace Qt::StringLiterals;

class ThemeTest : public MainSceneTest {
protected:
    ~ThemeTest() override { AssetBundleManager::assetBundlePack.Reset(); }
};

TEST_F(ThemeTest, TheSeasonalThemeSkipsDisabledParts)
{
    Start();
    const auto light = ui->FindAll<ThemedPicture>().at(0);
    const auto place = ui->FindAll<ThemePlace>().at(0);
    const QString own = light->Source();
    const size_t worn = place->Children().size();
    auto &theme = AssetBundleManager::assetBundlePack.themeModel;
    theme = AssetBundlePack::ThemeModel{ .spritePool = { { light->key, u"tokens/cup"_s } },
                                         .instantiatableObjectPool = { { place->key, u"tokens/coin"_s } } };
    ThemeManager::Instance->Init();
    EXPECT_EQ(light->Source(), own); // the theme isn't enabled
    EXPECT_EQ(place->Children().size(), worn);

    theme->canApplyTheme = true;
    const QString json = uR"([{"name": "theme_data", "steps": [{"name": "first_config", "win_conditions":
        [{"item": "disable_sprite_pool_keys", "item_count": "snow-%1"}]}]}])"_s;
    manager->GameData = Challenge::ReadAll(json.arg(light->key.value()));
    ThemeManager::Instance->Init();
    EXPECT_EQ(light->Source(), own);
    EXPECT_EQ(place->Children().size(), worn + 1);

    manager->GameData = Challenge::ReadAll(json.arg(u"lamps"_s));
    ThemeManager::Instance->Init();
    EXPECT_EQ(light->Source(), u"tokens/cup"_s);
}
