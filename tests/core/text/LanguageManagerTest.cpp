#include "GameTest.h"

#include "core/text/LanguageManager.h"
#include "look/Caption.h"
#include "platform/services/Preferences.h"
#include "shop/payments/VexaPay.h"

using namespace Qt::StringLiterals;

class LanguageManagerTest : public GameTest {};

TEST_F(LanguageManagerTest, AllTextsChangeAtOnce)
{
    const auto label = Add<Caption>();
    label->en = u"Settings"_s;
    label->fa = u"تنظیمات"_s;
    LanguageManager::SetLanguage();
    EXPECT_EQ(Preferences::Text("lan"), "fa");
    EXPECT_EQ(label->Text(), u"تنظیمات"_s);
    LanguageManager::ChangeLanguage();
    EXPECT_EQ(label->Text(), "Settings");
    EXPECT_EQ(LanguageManager::Choose("a", "b"), "a");
    LanguageManager::ChangeLanguage();
    EXPECT_EQ(label->Text(), u"تنظیمات"_s);
    EXPECT_EQ(Preferences::Text("lan"), "fa");
}

TEST_F(LanguageManagerTest, ABuildForAForeignStoreStartsInEnglish)
{
    MarketType &market = VexaPay::Settings().androidMarketConfig.mainMarket;
    market = MarketType::GooglePlay;
    EXPECT_FALSE(LanguageManager::IsFarsi());
    market = MarketType::ZarinPal;
    EXPECT_TRUE(LanguageManager::IsFarsi());
}
