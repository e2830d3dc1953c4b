#include "MainSceneTest.h"

#include "core/config/AppData.h"
#include "platform/services/OpenUrl.h"
#include "platform/ui/Button.h"
#include "shell/settings/SettingsHelper.h"
#include "shop/GiftManager.h"

using namespace Qt::StringLiterals;

class SettingsTest : public MainSceneTest {
protected:
    ~SettingsTest() override { OpenUrl::opener = nullptr; }
};

TEST_F(SettingsTest, FollowingTheGameIsRewardedOncePerNetwork)
{
    Start();
    AppData::Load(
        uR"({"instagram_link": "https://pictures.example/game", "telegram_link": "https://talks.example/game"})"_s);
    QString opened;
    bool opens = false;
    OpenUrl::opener = [&](const QUrl &url) {
        opened = url.host();
        return opens;
    };
    QMetaObject::invokeMethod(&*ui->mainMenu, "settingsAsked");
    const auto settings = ui->FindAll<SettingsHelper>().at(0);
    const auto gains = [&](const Optional<Button> &row) {
        const int before = manager->Coin;
        row.Do([](Button &button) { button.Press(); });
        return manager->Coin - before;
    };
    EXPECT_EQ(gains(settings->instagram), 0); // the page can't be opened
    opens = true;
    EXPECT_EQ(gains(settings->telegram), GiftManager::linkGift);
    EXPECT_EQ(opened, u"talks.example"_s);
    EXPECT_EQ(Preferences::Int(u"instagram"_s), 0);
    EXPECT_EQ(gains(settings->telegram), 0);
    EXPECT_EQ(gains(settings->instagram), GiftManager::linkGift);
    EXPECT_EQ(gains(settings->instagram), 0);
    EXPECT_EQ(settings->telegramGift.value(), 0);
}

TEST_F(SettingsTest, TheSupportCanBeReachedByEmail)
{
    Start();
    AppData::Load(uR"({"support_mail": "help@makers.example"})"_s);
    QString opened;
    OpenUrl::opener = [&](const QUrl &url) {
        opened = url.path();
        return true;
    };
    QMetaObject::invokeMethod(&*ui->mainMenu, "settingsAsked");
    const auto &contact = ui->FindAll<SettingsHelper>().at(0)->contact;
    EXPECT_TRUE(contact->ActiveSelf());
    contact->Press();
    EXPECT_EQ(opened, u"help@makers.example"_s);
}
