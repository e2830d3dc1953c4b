#include "MainSceneTest.h"
#include "TestProgram.h"

#include "platform/ui/BackKey.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

class LazyScreenTest : public MainSceneTest {
protected:
    Ref<LazyScreen> Add(const QString &type)
    {
        const auto screen = SceneObject::Create<LazyScreen>(ui);
        screen->type = type;
        return screen;
    }

    void PressBack()
    {
        BackKey::Press();
        Step();
    }
};

TEST_F(LazyScreenTest, AScreenIsCreatedWhenFirstOpened)
{
    Start();
    const auto popup = Add(u"SettingsPopup"_s);
    Step();
    EXPECT_FALSE(popup->Screen());
    ui->OpenPopup(popup);
    const auto screen = popup->Screen();
    EXPECT_TRUE(screen->ActiveInScene());
    PressBack();
    EXPECT_FALSE(popup->ActiveSelf());
    EXPECT_FALSE(screen->ActiveInScene());
    ui->OpenPopup(popup);
    EXPECT_EQ(popup->Screen(), screen);

    popup->kept = false;
    ui->ClosePopup(popup);
    EXPECT_FALSE(popup->Screen());
}

TEST_F(LazyScreenTest, APageIsBelowPopupsAndLeadsHome)
{
    Start();
    const auto popup = Add(u"SettingsPopup"_s), page = Add(u"CityList"_s);
    ui->OpenPopup(popup);
    ui->OpenPanel(page);
    EXPECT_FALSE(ui->mainMenu->ActiveSelf());
    EXPECT_LT(page->Screen()->z(), popup->Screen()->z());
    PressBack();
    EXPECT_TRUE(page->ActiveSelf()) << "only the popup is closed";
    PressBack();
    EXPECT_FALSE(page->ActiveSelf());
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
}

TEST_F(LazyScreenTest, AnErrorAffectsOnlyThatScreen)
{
    Start();
    ui->OpenPanel(Add(u"NoSuchPage"_s));
    EXPECT_TRUE(ui->mainMenu->ActiveInScene());
    EXPECT_EQ(TakeLog().size(), 1);
}
