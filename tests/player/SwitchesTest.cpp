#include "GameTest.h"

#include "core/config/AppData.h"
#include "core/config/Challenge.h"
#include "platform/services/Analytics.h"
#include "platform/services/Preferences.h"
#include "player/AbTestManager.h"
#include "player/IOSFeatureManager.h"
#include "shell/main/GameManager.h"

using namespace Qt::StringLiterals;

// Features that the server turns on and off for some players.
class SwitchesTest : public GameTest {
protected:
    ~SwitchesTest() override
    {
        Analytics::setting = nullptr;
        AbTestManager::abTestConfigKey = u"DEFAULT"_s;
        AbTestManager::type = AbTestType::NotSet;
        IOSFeatureManager::isGlobalChatDisableForIOS = IOSFeatureManager::isCinemaCommentDisableForIOS =
            false;
    }

    int Group(const QString &test, const QString &running)
    {
        AbTestManager::abTestConfigKey = test;
        AbTestManager::type = AbTestType::NotSet;
        AppData::Load(u"{\"running_ab_test\":\"%1\"}"_s.arg(running));
        AbTestManager::Init();
        return int(AbTestManager::GetTestType());
    }
};

TEST_F(SwitchesTest, OnlyAValueOf1EnablesAPhonesFeature)
{
    using IOS = IOSFeatureManager;
    Load<GameManager>(u"MainGame"_s);
    GameManager::instance->GameData = Challenge::ReadAll(uR"([{"name":"ios_new_package_config","steps":[
        {"name":"global_chat","win_conditions":[{"item":"enable","item_count":"2"}]},
        {"name":"cinema_comment","win_conditions":[{"item":"enable","item_count":"1"}]},
        {"name":"map_tutorial","win_conditions":[{"item":"enable","item_count":"0"}]}]}])"_s);
    TakeLog();
    IOS::Init();
    EXPECT_TRUE(IOS::isGlobalChatDisableForIOS);
    EXPECT_FALSE(IOS::isCinemaCommentDisableForIOS);
    EXPECT_FALSE(IOS::isMapTutorialDisableForIOS); // entries after a missing one aren't read
    EXPECT_EQ(TakeLog(), QStringList({ u"main_message Key Not Found In ios_new_package_config"_s }));
}

TEST_F(SwitchesTest, APlayerKeepsHisTestGroup)
{
    EXPECT_EQ(Group(u"DEFAULT"_s, u"DEFAULT"_s), 0); // the settings aren't loaded yet
    Analytics::setting = [](const QString &) { return QString(); };
    EXPECT_EQ(Group(u"DEFAULT"_s, {}), 5);
    EXPECT_FALSE(Preferences::Has(u"AB_TEST_TYPE"_s));
    EXPECT_EQ(Group(u"colours"_s, u"colours"_s), 5); // a new test
    Preferences::SetInt(u"AB_TEST_TYPE"_s, 7);
    EXPECT_EQ(Group(u"colours"_s, u"colours"_s), 7);
    EXPECT_EQ(Group(u"colours"_s, u"sounds"_s), 5);
    EXPECT_EQ(Preferences::Int(u"AB_TEST_TYPE"_s), 7);
    EXPECT_EQ(Group(u"sounds"_s, u"sounds"_s), 5);
    EXPECT_FALSE(Preferences::Has(u"AB_TEST_TYPE"_s));
    TakeLog();
}
