#include "ChallengeManager.h"

#include "UIChallenge.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredRecord.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/Phrase.h"
#include "platform/Clock.h"
#include "platform/ValueOr.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PendingClaims.h"
#include "player/TimeManager.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/Ask.h"
#include "server/api/EventOperations.h"
#include "server/api/IdempotencyKey.h"
#include "server/api/Social.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/GamePrice.h"
#include "shop/GiftUtil.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

#include <QVersionNumber>

using namespace Qt::StringLiterals;

namespace {

constexpr int FirstLevel = 2;

const StartStep start(StartAt::Challenges, [] { ChallengeManager::instance->Init(); });

const QString Id = u"challenge_id"_s, Counts = u"challenges_data"_s, Meta = u"challenges_meta_data"_s;

// Reports of the player's steps and raffle chances, stored until the server has received them.
const PendingClaims Owed("owed_challenge_steps", [](const QStringList &claim, const QString &key,
                                                    const Post::Callback &onDone,
                                                    const Post::Callback &onError) {
    const auto done = [=](const Post::Respond &reply) {
        qInfo("DoChallengeProgressAction : %s", qPrintable(reply.data));
        onDone(reply);
    };
    const auto failed = [=](const Post::Respond &why) {
        qWarning("DoChallengeProgressAction Err : %s", qPrintable(why.data));
        onError(why);
    };
    const auto action = EnumFrom<ChallengeProgressAction>(claim.at(0)).value_or(ChallengeProgressAction());
    Social::DoChallengeProgressAction(action, claim.at(1), claim.at(2).toInt(), claim.at(3).toInt(), 0, 0,
                                      done, failed, {}, key);
});

// The settings of a step differ by the player's level.
QString LevelBand(int level)
{
    return level < 500 ? u"below_500"_s : level <= 1000 ? u"500_1000"_s : u"abow_1000"_s;
}

void AskToPay(const Words &question, int tickets, const QString &sink, const QString &itemId,
              std::function<void()> onPaid)
{
    const GamePrice price{ tickets, true };
    if (!price.CanPay())
        return;
    PopupManager::instance->Confirm({ question.en.arg(tickets), question.fa.arg(tickets) }, [=] {
        const auto running = ChallengeManager::instance->CheckChallengeTimeRunning();
        if (!running || !price.CanPay())
            return;
        price.Pay(sink, u"Challenge"_s, itemId);
        onPaid();
    });
}

}

void ChallengeManager::Created()
{
    instance = this;
    AchievementManager::Counters[AchievementType::challenge] = &challenge_complete;
}

void ChallengeManager::Init()
{
    On(OwnPlayer::instance, &OwnPlayer::Achieved,
       [this](const QString &what, int count) { CheckChallengeWinConditions(what, count); });
    if (Social::HasAccount())
        Owed.AskAgain([] {});
    if (OwnPlayer::instance->Level < FirstLevel)
        return;
    GetActiveChallenge();
    const bool isThere = CheckChallengeTimeActive();
    if (ChallengesData().empty() && !QString(owedReward).isEmpty()) // from a challenge that is over
        StartTask(GiveReward({}, 0));
    if (!isThere)
        return;
    challengeUI->Init();
    // The game may have been closed after the step was completed, but before its reward.
    const ChallengeStep *step = CurrentStep();
    if (step && Progress(*step) >= Target(*step))
        Complete(challeng_level);
}

void ChallengeManager::GetActiveChallenge()
{
    if (!VexaServices::IsConnected())
        return;
    const auto &events = OwnPlayer::instance->EventData;
    const auto found = std::ranges::find_if(events, [](const Challenge &event) {
        return event.active && !event.steps.empty(); // nothing to do without steps
    });
    if (found == events.end()) {
        activeChallenge.reset();
        return ResetChallengesData();
    }
    activeChallenge = *found;
    const qint64 offset = Clock::Monotonic() - TimeManager::ServerTime().toMSecsSinceEpoch();
    startsAt = found->start_date * qint64(1000) + offset;
    endsAt = found->end_date * qint64(1000) + offset;
}

int ChallengeManager::SecondsToStart() const
{
    return Clock::SecondsUntil(startsAt);
}

int ChallengeManager::SecondsToEnd() const
{
    return Clock::SecondsUntil(endsAt);
}

bool ChallengeManager::CheckChallengeTimeRunning() const
{
    return activeChallenge && SecondsToStart() == 0 && SecondsToEnd() > 0;
}

bool ChallengeManager::CheckChallengeSinceVersion() const
{
    const auto needed = QVersionNumber::fromString(activeChallenge->version);
    return needed.isNull() ||
           QVersionNumber::fromString(AppInfo::Version()).normalized() >= needed.normalized();
}

bool ChallengeManager::CheckChallengeTimeActive()
{
    if (!activeChallenge)
        return false;
    if (SecondsToEnd() == 0 && !IsLotteryChallenge()) {
        ResetChallengesData();
        return false;
    }
    if (Preferences::Text(Id) != activeChallenge->uid) {
        ResetChallengesData();
        PlayerData::Save(Id, activeChallenge->uid);
    }
    FillMetaData();
    return CurrentStep() || IsLotteryChallenge();
}

ChallengeMetaData ChallengeManager::MetaData() const
{
    return StoredRecord<ChallengeMetaData>(Meta);
}

void ChallengeManager::SetMetaData(const ChallengeMetaData &data)
{
    PlayerData::Save(Meta, ToDocument(data));
}

std::map<QString, int> ChallengeManager::ChallengesData() const
{
    return StoredRecord<std::map<QString, int>>(Counts);
}

void ChallengeManager::ResetChallengesData()
{
    challeng_level = 0;
    _lastCompleteChallenge = -1;
    PlayerData::Save(Counts, u"{}"_s);
    SetMetaData({});
}

void ChallengeManager::FillMetaData()
{
    ChallengeMetaData data = MetaData();
    if (data.IsInitializedBefore())
        return;
    const QString band = LevelBand(OwnPlayer::instance->Level);
    for (int index = 0; index < int(activeChallenge->steps.size()); ++index) {
        const auto take = [&](std::map<int, int> &values, const QString &key) {
            const ChallengeStep &step = activeChallenge->steps[index];
            if (const auto value = ChallengeStepUtil::TryGetWinConditionItemIntValue(step, key))
                values[index] = *value;
        };
        take(data.StepsSkipPrice, u"step_skip_"_s + band);
        take(data.StepsExtraChanceBase, u"step_extra_chance_base_"_s + band);
        take(data.StepsExtraChanceMultiplier, u"step_extra_chance_multiplier_"_s + band);
        take(data.StepExtraChanceMax, u"step_extra_max_chance"_s);
    }
    SetMetaData(data);
}

const ChallengeStep *ChallengeManager::CurrentStep() const
{
    const int index = challeng_level;
    const bool isThere = activeChallenge && index >= 0 && index < int(activeChallenge->steps.size());
    return isThere ? &activeChallenge->steps[index] : nullptr;
}

const ConfigItem &ChallengeManager::Goal(const ChallengeStep &step)
{
    static const ConfigItem none;
    return step.win_conditions && !step.win_conditions->empty() ? step.win_conditions->front() : none;
}

// A target that can't be read can't be reached.
int ChallengeManager::Target(const ChallengeStep &step)
{
    return StringExtensionsUtil::ToInt(Goal(step).item_count).value_or(INT_MAX);
}

int ChallengeManager::Progress(const ChallengeStep &step) const
{
    return std::min(ValueOr(ChallengesData(), Goal(step).item), Target(step));
}

bool ChallengeManager::IsFeeDue() const
{
    return activeChallenge->new_price.toInt() > 0 && !MetaData().IsEntryFeePaid;
}

void ChallengeManager::CheckChallengeWinConditions(const QString &winCondition, int amount, bool)
{
    const ChallengeStep *step = CurrentStep();
    const bool isAsked = step && step->win_conditions &&
                         std::ranges::count(*step->win_conditions, winCondition, &ConfigItem::item) > 0;
    if (!isAsked || !CheckChallengeTimeActive() || !CheckChallengeTimeRunning() ||
        !CheckChallengeSinceVersion() || IsFeeDue())
        return;
    auto counts = ChallengesData();
    int &count = counts[winCondition];
    count = int(std::min<qint64>(qint64(count) + amount, INT_MAX));
    PlayerData::Save(Counts, ToDocument(counts));
    challengeUI->ShowProgress();
    if (winCondition == Goal(*step).item && count >= Target(*step))
        Complete(challeng_level);
}

// A step is completed once, even if more points arrive before its reward.
void ChallengeManager::Complete(int step)
{
    if (step <= _lastCompleteChallenge)
        return;
    _lastCompleteChallenge = step;
    challengeUI->ShowChallengeCompleteNotif(step);
    const ChallengeStep &done = activeChallenge->steps.at(step);
    if (HasChance(step) && QString(owedReward).isEmpty()) // otherwise reported before a restart
        Report(ChallengeProgressAction::Chance, step, LotteryIdOf(done));
    owedReward = ToJson(done.rewards.value_or(std::vector<ConfigItem>()));
    StartTask(GiveReward(activeChallenge->uid, step));
}

// The reward and the next step are stored together, so that closing the game in between can't lose or repeat
// the reward. If the challenge ends before the player is in the main menu, he still gets the reward, but the
// next challenge starts with its first step.
Task ChallengeManager::GiveReward(QString challenge, int step)
{
    co_await Until([this] { return Panels::instance->mainMenu->ActiveSelf() || challengeUI->IsOpen(); });
    const bool goesOn =
        CheckChallengeTimeActive() && activeChallenge->uid == challenge && step <= _lastCompleteChallenge;
    if (goesOn && !isLotteryBegin())
        challengeUI->Open();
    const QString owed = owedReward;
    owedReward = QString();
    if (!owed.isEmpty())
        GiftUtil::GrantAndShow(FromJson<std::vector<ConfigItem>>(owed),
                               { .resource = u"Reward"_s,
                                 .itemType = u"Challenge"_s,
                                 .itemId = u"Reward"_s,
                                 .giver = u"Challenge"_s,
                                 .serverSideCheck = true },
                               { u"Challenge reward"_s, u"جایزهٔ چالش"_s });
    if (goesOn)
        GoOnAfter(step);
    OwnPlayer::instance->SaveOnline();
}

void ChallengeManager::GoOnAfter(int step)
{
    using enum ChallengeProgressAction;
    challeng_level = step + 1;
    if (!CurrentStep()) {
        AchievementManager::instance->CheckAchievement(AchievementType::challenge, true);
        Report(Finish, 0);
    } else if (challeng_level == 1) {
        Report(Start, 0);
    } else {
        Report(SetStep, challeng_level);
    }
    challengeUI->ShowSteps();
}

// Sent in order, so that the server never gets a raffle chance for a step that it doesn't know yet.
void ChallengeManager::Report(ChallengeProgressAction action, int step, int lottery)
{
    Owed.AddLast({ NameOf(action), activeChallenge->uid, QString::number(step), QString::number(lottery) });
}

void ChallengeManager::PayEntryFee(std::function<void()> onPaid)
{
    const QString price = activeChallenge->new_price;
    AskToPay({ u"Start the challenge for %1 tickets?"_s,
               u"چالش را با %1 بلیت شروع می‌کنی؟"_s },
             price.toInt(), u"Challenge_Entry_Fee_"_s + price, u"Entry"_s, [this, onPaid] {
                 ChallengeMetaData data = MetaData();
                 data.IsEntryFeePaid = true;
                 SetMetaData(data);
                 OwnPlayer::instance->SaveOnline();
                 onPaid();
             });
}

void ChallengeManager::SkipStep()
{
    const int index = challeng_level, price = ValueOr(MetaData().StepsSkipPrice, index);
    if (!CurrentStep() || price <= 0 || index <= _lastCompleteChallenge)
        return;
    AskToPay({ u"Skip this step for %1 tickets?"_s,
               u"این قدم را با %1 بلیت رد می‌کنی؟"_s },
             price, u"Challenge_Skip_Step_%1"_s.arg(index), u"Skip_%1"_s.arg(index), [this, index] {
                 if (const ChallengeStep *step = CurrentStep(); step && challeng_level == index)
                     CheckChallengeWinConditions(Goal(*step).item, Target(*step), true);
             });
}

// --- the raffle

// For players of any level.
bool ChallengeManager::IsLotteryChallenge() const
{
    static const QString bands[] = { u"below_500"_s, u"500_1000"_s, u"abow_1000"_s };
    return activeChallenge && std::ranges::any_of(activeChallenge->steps, [](const ChallengeStep &step) {
               return std::ranges::any_of(bands, [&](const QString &band) {
                   return ChallengeStepUtil::TryGetWinConditionItemIntValue(
                              step, u"step_extra_chance_base_"_s + band)
                              .value_or(0) > 0;
               });
           });
}

bool ChallengeManager::isLotteryBegin() const
{
    return activeChallenge && SecondsToEnd() == 0 && IsLotteryChallenge();
}

bool ChallengeManager::HasChance(int step) const
{
    return ValueOr(MetaData().StepsExtraChanceBase, step) > 0;
}

int ChallengeManager::LotteryIdOf(const ChallengeStep &step)
{
    return step.rewards && !step.rewards->empty() ? step.rewards->front().item_count.toInt() : 0;
}

ChallengeManager::ExtraChances ChallengeManager::ExtraChancesOf(int step) const
{
    const ChallengeMetaData data = MetaData();
    const auto at = [step](const std::map<int, int> &values) { return ValueOr(values, step); };
    const int bought = at(data.StepsExtraChance);
    return { at(data.StepsExtraChanceBase) + at(data.StepsExtraChanceMultiplier) * bought, bought,
             HasChance(step) ? at(data.StepExtraChanceMax) : 0 };
}

void ChallengeManager::BuyExtraLotteryChance(int step)
{
    const ExtraChances chances = ExtraChancesOf(step);
    const GamePrice price{ chances.price, true };
    if (chances.bought >= chances.most || isLotteryBegin() || !price.CanPay())
        return;
    const Words question{ u"Buy another chance in the raffle?"_s,
                          u"یک شانس دیگر در قرعه‌کشی می‌خری؟"_s };
    PopupManager::instance->Confirm(question, [=, this] {
        if (price.CanPay())
            StartTask(BuyChance(step, price));
    });
}

// The player pays once the server has confirmed the chance.
Task ChallengeManager::BuyChance(int step, GamePrice price)
{
    const LoadingPage page;
    const QString challenge = activeChallenge->uid;
    const int cup = LotteryIdOf(activeChallenge->steps.at(step));
    const auto kept = co_await AskOnce<QString>(u"chance %1 %2"_s.arg(challenge).arg(step),
                                                Social::DoChallengeProgressAction,
                                                ChallengeProgressAction::Chance, challenge, step, cup, 0, 0);
    if (!kept) {
        qWarning("DoChallengeProgressAction Err : %s", qPrintable(kept.why.data));
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    }
    price.Pay(u"Challenge_Chance_Step_%1"_s.arg(step), u"Challenge"_s, u"Chance_%1"_s.arg(step));
    ChallengeMetaData data = MetaData();
    ++data.StepsExtraChance[step];
    SetMetaData(data);
    OwnPlayer::instance->SaveOnline();
    Panels::instance->ShowNotice({ u"You have another chance in the raffle"_s,
                                   u"یک شانس دیگر در قرعه‌کشی داری"_s });
    challengeUI->ShowProgress();
}

#include "moc_ChallengeManager.cpp"
