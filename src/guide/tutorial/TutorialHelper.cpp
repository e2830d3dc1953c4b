#include "TutorialHelper.h"

#include "core/store/PlayerData.h"
#include "core/util/EventUtil.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Picture.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/rating/RateUsHelper.h"
#include "shop/ShopPanel.h"
#include "shop/VipManager.h"
#include "shop/gift/GiftPanelUIHelper.h"
#include "stage/LazyScreen.h"
#include "stage/Route.h"
#include "stage/StartStep.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int GiftDays = 3; // of VIP+
constexpr int VipTab = 2;

const QString ProfileShown = u"Tutorial_Step_2"_s, ClansShown = u"Tutorial_Step_3"_s,
              VipOffered = u"show_vip_info"_s, ClansWait = u"introduce_clans"_s;

const StartStep start(StartAt::Tutorials, [] { TutorialHelper::Instance->Init(); });

}

void TutorialHelper::Init()
{
    CheckTutorialsStepIsPass();
    if (Preferences::Int(ClansWait) == 1) // the game was closed before the clans were introduced
        StartTask(IntroduceClans());
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int level) { CheckLevel(level); });
}

// A player above the clans' level has already seen their introduction, perhaps on another device.
void TutorialHelper::CheckTutorialsStepIsPass()
{
    PlayerData::Save(u"Tutorial_Step_1"_s, 1); // the welcome has no screen of its own
    if (OwnPlayer::instance->Level > ClanLevel)
        PlayerData::Save(ClansShown, 1);
}

void TutorialHelper::CheckLevel(int level)
{
    if (level != ClanLevel || !Route::Exists(Route::Clan) || Preferences::Int(ClansShown) >= 1)
        return;
    PlayerData::Save(ClansShown, 1);
    Preferences::SetInt(ClansWait, 1);
    RateUsHelper::Instance->CanShowRateUs = 0; // so that he isn't asked for a rating at the same time
    emit Introduces();
    VipManager::ActivateVip(GiftDays, VipType::Plus, true, true);
    StartTask(IntroduceClans());
}

Task TutorialHelper::IntroduceClans()
{
    co_await Until([] { return !ExpManager::instance->IsGiving(); });
    co_await Seconds(3); // after the new level and its gift
    co_await Until([] {
        return PlayerPanels::instance->mainMenu->ActiveSelf() && !GiftPanelUIHelper::instance->IsShowing();
    });
    Preferences::Remove(ClansWait);
    GoToStep(Clans);
}

void TutorialHelper::GoToStep(Step step)
{
    DisableSteps();
    PlayerPanels::instance->OpenPopup(steps.at(step));
}

void TutorialHelper::DisableSteps()
{
    for (const auto &step : steps)
        step->SetActive(false);
}

void TutorialHelper::ShowVipInfo(bool hasVip, Action onDone)
{
    const bool isOffered = hasVip && OwnPlayer::instance->Level < ClanLevel && !VipManager::VIP() &&
                           !VipManager::VIPm() && Preferences::Int(VipOffered) < 1;
    if (!isOffered)
        return onDone();
    Preferences::SetInt(VipOffered, 1);
    PopupManager::instance->CreatePopup(
        { u"Do you want to buy VIP?"_s, u"می‌خواهی VIP بخری؟"_s }, PopupManager::Question,
        [this, onDone = std::move(onDone)](bool yes) {
            if (!yes)
                return onDone();
            StartTask(OfferVip());
        });
}

Task TutorialHelper::OfferVip()
{
    const auto shop = ShopPanel::instance;
    shop->tab = VipTab;
    shop->Open();
    co_await Seconds(1);
    if (shop->page->ActiveSelf() && shop->tab == VipTab)
        shop->LookAtVip(true);
}

void TutorialHelper::IntroduceProfileAfter(Ref<SceneObject> dailyRewardPanel)
{
    if (Preferences::Int(ProfileShown) < 1)
        StartTask(IEShowIntroduceProfileStep(dailyRewardPanel));
}

Task TutorialHelper::IEShowIntroduceProfileStep(Ref<SceneObject> dailyRewardPanel)
{
    co_await Until([dailyRewardPanel] {
        return !dailyRewardPanel->ActiveSelf() && !GiftPanelUIHelper::instance->giftPanelObj->ActiveSelf() &&
               PlayerPanels::instance->mainMenu->ActiveSelf();
    });
    PlayerData::Save(ProfileShown, 1);
    EventUtil::SendEvent(u"New_8_CloseDailyRewardAndOpenIntroduceProfileStep"_s);
    GoToStep(Profile);
    introduceProfileAvatarImg->SetSprite(PlayerPanels::instance->basePlayer->avatarImage->GetSprite());
}

void TutorialHelper::OnClickOKIntroduceProfileStep()
{
    DisableSteps();
    EventUtil::SendEvent(u"New_9_AcceptAvatarsExplanation"_s);
}

void TutorialHelper::OnClickOKIntroduceClanStep()
{
    DisableSteps();
    EventUtil::SendEvent(u"New_10_AcceptFriendsExplanation"_s);
}

#include "moc_TutorialHelper.cpp"
