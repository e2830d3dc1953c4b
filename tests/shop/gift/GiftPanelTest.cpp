#include "MainSceneTest.h"

#include "core/records/RewardRecords.h"
#include "guide/rules/GameRulesManager.h"
#include "look/Caption.h"
#include "look/Label.h"
#include "platform/services/AppEvents.h"
#include "platform/ui/Picture.h"
#include "player/launch/IntentUtil.h"
#include "player/launch/ReferralUtil.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "shop/gift/RewardRows.h"
#include "shop/gift/RewardTile.h"
#include "stage/LazyScreen.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;
using enum GiftRewardType;

class GiftPanelTest : public MainSceneTest {
protected:
    // Returns the pictures and the amount of each tile.
    std::string Show(const std::vector<GiftPanelReward> &rewards, std::function<void()> onSkip = nullptr)
    {
        GiftPanelUIHelper::instance->Close();
        Step(2);
        GiftPanelUIHelper::instance->Init(rewards, { u"Gift"_s, u"جایزه"_s }, std::move(onSkip));
        return Shown();
    }
    static std::string Shown()
    {
        std::string shown;
        if (!IsOpen())
            return shown;
        for (const auto &each : GiftPanelUIHelper::instance->tiles->FindAll<RewardTile>()) {
            shown += each->picture->Source().section(u'/', -1).toStdString();
            if (each->second->ActiveSelf())
                shown += "&" + each->second->Source().section(u'/', -1).toStdString();
            shown += each->value->Text().toStdString() + " ";
        }
        return shown;
    }
    static bool IsOpen() { return GiftPanelUIHelper::instance->giftPanelObj->ActiveSelf(); }
};

TEST_F(GiftPanelTest, ShowsEachKindOfGift)
{
    Start();
    EXPECT_EQ(Show({}), "");
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(Show({ { coin, u"5000"_s }, { ticket, u"20"_s } }), "coin+5,000 ticket+20 ");
    EXPECT_EQ(Show({ { xp, u"150"_s }, { vip, u"7"_s }, { lucky, u"1500"_s } }),
              "vip_plus+7 lucky+1500 xp150 ");
    EXPECT_EQ(Show({ { coin, u"1"_s }, { coin, u"2"_s } }), "coin+2 ");
    EXPECT_EQ(Show({ { double_avatar, u"12-40"_s }, { avatar, u"7"_s } }), "12&40 7 ");
    // Invalid rewards are left out, the others are shown.
    EXPECT_EQ(Show({ { avatar, u"x"_s }, { double_avatar, u"12"_s }, { none, u"3"_s }, { coin, u"9"_s } }),
              "coin+9 ");
    EXPECT_TRUE(IsOpen());
    Show({ { none, u"3"_s } });
    EXPECT_FALSE(IsOpen());
}

TEST_F(GiftPanelTest, SeveralGiftsAreShownOneAfterTheOther)
{
    Start();
    const auto panel = GiftPanelUIHelper::instance;
    int closed = 0;
    Show({ { coin, u"5"_s } }, [&] { ++closed; });
    Pass(0.5);
    panel->Init({ { ticket, u"5"_s } }, {}); // during the animation
    Pass(3);
    EXPECT_EQ(closed, 0);
    EXPECT_EQ(Shown(), "coin+5 ");
    panel->Close();
    Step(5);
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(Shown(), "ticket+5 ");
    panel->Close();
    Step(5);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(IsOpen());

    ui->OpenPanel(ui->table);
    EXPECT_EQ(Show({ { coin, u"7"_s } }), "") << "it would cover his cards";
    ui->OpenPanel(ui->mainMenu);
    Step(2);
    EXPECT_EQ(Shown(), "coin+7 ");
}

TEST_F(GiftPanelTest, AnInvitedPlayerIsRewardedAfterTheRules)
{
    Preferences::Remove(u"rule_ver"_s);
    AppEvents::SetLaunchLink(u"game:?referral_id=abc&x=1"_s);
    IntentUtil::CheckReferral(2);
    EXPECT_EQ(ReferralUtil::GetReferralId(), u"abc"_s);
    Start();
    const auto rules = GameRulesManager::instance;
    EXPECT_TRUE(rules->panel->ActiveSelf());
    rules->AcceptRules();
    EXPECT_TRUE(rules->panel->ActiveSelf()) << "without the tick";
    const int before = manager->Coin;
    rules->Check();
    rules->AcceptRules();
    EXPECT_FALSE(rules->panel->ActiveSelf());
    EXPECT_TRUE(IsOpen());
    EXPECT_EQ(manager->Coin, before + 500);

    Start();
    EXPECT_FALSE(GameRulesManager::instance->panel->ActiveSelf());
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(manager->Coin, before + 500);
    AppEvents::SetLaunchLink({});
}

TEST_F(GiftPanelTest, AnInvitationAlsoReachesTheRunningGame)
{
    Start();
    const int before = manager->Coin;
    for (const auto &link : { u"tv://?referral_id=abc"_s, u"tv://?referral_id=def"_s })
        AppEvents::onLink(link);
    EXPECT_EQ(ReferralUtil::GetReferralId(), u"abc"_s);
    EXPECT_EQ(manager->Coin, before + 500);
    EXPECT_TRUE(IsOpen());
}

TEST_F(GiftPanelTest, AGiftWithoutAnAnswerIsRequestedAtTheNextStart)
{
    AppEvents::SetLaunchLink(u"game:/?invite_gift=g1"_s);
    IntentUtil::CheckInviteGiftCode();
    EXPECT_EQ(IntentUtil::GetInstallGiftCode(), u"g1"_s);
    server.Fail(u"gift"_s, Fault::Drop);
    Start();
    EXPECT_FALSE(IntentUtil::IsInstallGiftClaimed());
    AppEvents::SetLaunchLink({});
}

TEST_F(GiftPanelTest, OnlyTheLastQuestionIsAnswered)
{
    Start();
    const auto popups = PopupManager::instance;
    std::string answers;
    const auto ask = [&](const char *name, PopupManager::Type type, const QString &button = {}) {
        popups->CreatePopup({ u"?"_s, u"؟"_s }, type,
                            [&, name](bool yes) { answers += name + std::to_string(yes); },
                            { button, button });
    };
    ask("a", PopupManager::Question);
    ask("b", PopupManager::Question);
    popups->OnSubmit(true);
    popups->OnSubmit(false);
    EXPECT_EQ(answers, "b1");
    ask("c", PopupManager::Msg, u"Fine"_s);
    ask("d", PopupManager::Msg);
    EXPECT_EQ(popups->msgButton->en.value(), u"Fine"_s);
}

TEST_F(GiftPanelTest, TheFirstCloseHidesTheLoadingPage)
{
    Start();
    const auto page = LoadingPanelHelper::instance;
    page->OpenLoadingPage({ u"One"_s, u"یک"_s });
    {
        const LoadingPage whileWaiting;
        EXPECT_EQ(page->text->en.value(), u"One"_s);
        EXPECT_TRUE(page->ActiveSelf());
    }
    EXPECT_FALSE(page->ActiveSelf());
}
