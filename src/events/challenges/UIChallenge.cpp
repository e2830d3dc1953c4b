#include "UIChallenge.h"

#include "ChallengeManager.h"
#include "UIChallengeLevel.h"
#include "core/util/NumberExtensionsUtil.h"
#include "events/lottery/ChallengeLotteryUIHelper.h"
#include "look/Countdown.h"
#include "look/Rows.h"
#include "platform/ValueOr.h"
#include "platform/services/OpenUrl.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/gift/RewardRows.h"
#include "shop/gift/RewardTile.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

const QString End = u"ChallengeEnd"_s;

ChallengeManager &Manager()
{
    return *ChallengeManager::instance;
}

}

void UIChallenge::Init()
{
    const Challenge &challenge = *Manager().activeChallenge;
    nameEn = challenge.name.section(u'_', 0, 0);
    nameFa = challenge.name.section(u'_', -1);
    descriptionEn = challenge.description.section(u'_', 0, 0);
    descriptionFa = challenge.description.section(u'_', -1);
    isShown = true;
    hasLottery = Manager().IsLotteryChallenge();
    icon = Icon();
    TimeManager::instance->RemoveTimer(End, false, false);
    TimeManager::instance->AddTimer(
        { .timerName = End, .timerDuration = Manager().SecondsToEnd(), .onComplete = [this] {
             isShown = bool(hasLottery);
             if (IsOpen()) {
                 Panels::instance->OpenPanel(Panels::instance->mainMenu);
                 Panels::instance->ShowNotice({ u"The challenge is over"_s, u"چالش تمام شد"_s });
             }
             challengeWaitPanelObj->SetActive(false);
         } });
}

QString UIChallenge::Icon() const
{
    const auto &rewards = Manager().activeChallenge.value().steps.back().rewards;
    const Sprite prize = rewards && !rewards->empty()
                             ? RewardTile::PictureOf(UIChallengeLevel::AsShown(rewards->back()))
                             : Sprite();
    return prize ? prize.Name() : u"tokens/ticket"_s;
}

void UIChallenge::OnClickChallengeButton()
{
    if (!Manager().CheckChallengeSinceVersion())
        return AskToUpdate();
    if (Manager().isLotteryBegin())
        return challengeLotteryUIHelper->Init();
    Manager().CheckChallengeTimeRunning() && !Manager().IsFeeDue() ? Open() : ShowWaitPage();
}

void UIChallenge::AskToUpdate()
{
    PopupManager::instance->Confirm(
        { u"The challenge needs the latest version.\nUpdate the game?"_s,
          u"چالش آخرین نسخهٔ بازی را لازم دارد.\nبازی را به‌روز می‌کنی؟"_s },
        [] { OpenUrl::Open(OwnPlayer::GetMarketLink(VexaServices::Setting().CurrentPurchaseType())); });
}

void UIChallenge::ShowWaitPage()
{
    const bool first = !challengeStartTimerText;
    Panels::instance->OpenPopup(challengeWaitPanelObj);
    if (first)
        On(challengeStartTimerText, &Countdown::Over, [this] { waits = false; });
    waits = Manager().SecondsToStart() > 0;
    fee = Manager().IsFeeDue() ? NumberExtensionsUtil::Grouped(Manager().activeChallenge.value().new_price)
                               : QString();
    challengeStartTimerText->Start(Manager().SecondsToStart());
    std::vector<GiftPanelReward> won;
    for (const ChallengeStep &step : Manager().activeChallenge.value().steps) {
        for (const ConfigItem &reward : step.rewards.value_or(std::vector<ConfigItem>()))
            won.push_back(UIChallengeLevel::AsShown(reward));
    }
    previewRewards->Show(won);
}

void UIChallenge::OnClickOk()
{
    const auto enter = [this] {
        challengeWaitPanelObj->SetActive(false);
        Open();
    };
    if (Manager().SecondsToStart() > 0)
        challengeWaitPanelObj->SetActive(false);
    else if (Manager().IsFeeDue())
        Manager().PayEntryFee(enter);
    else
        enter();
}

bool UIChallenge::IsOpen() const
{
    return challengePanelObj->ActiveSelf();
}

void UIChallenge::Open()
{
    if (!IsOpen())
        Panels::instance->OpenPanel(challengePanelObj);
    untillEnd->Start(Manager().SecondsToEnd());
    ShowSteps();
}

void UIChallenge::ShowSteps()
{
    const auto &steps = Manager().activeChallenge.value().steps;
    for (const auto &old : grid->Children())
        Destroy(old);
    for (int index = 0; index < int(steps.size()); ++index)
        Instantiate<UIChallengeLevel>(level, grid)->InitLevelUI(index, steps[index]);
    const auto &last = steps.back().rewards;
    prize->SetActive(last && !last->empty());
    if (prize->ActiveSelf())
        prize->Show(UIChallengeLevel::AsShown(last->back()));
    ShowSkipPrice();
}

void UIChallenge::ShowSkipPrice()
{
    const int price = ValueOr(Manager().MetaData().StepsSkipPrice, Manager().challeng_level);
    skipPrice = price > 0 ? NumberExtensionsUtil::Grouped(price) : QString();
}

void UIChallenge::ShowProgress()
{
    if (IsOpen())
        ShowSteps();
}

void UIChallenge::SkipStep()
{
    Manager().SkipStep();
}

void UIChallenge::ShowChallengeCompleteNotif(int step)
{
    const QString &text = Manager().activeChallenge.value().steps.at(step).description;
    Panels::instance->ShowNotice(
        { u"Done: "_s + text.section(u'_', 0, 0), u"انجام شد: "_s + text.section(u'_', -1) });
    AudioManager::instance->PlayAudioEffect(AudioManager::collect);
}

#include "moc_UIChallenge.cpp"
