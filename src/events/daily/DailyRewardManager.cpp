#include "DailyRewardManager.h"

#include "DailyReward.h"
#include "core/config/AppData.h"
#include "core/store/StoredDate.h"
#include "core/util/ScrollRectUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "guide/rules/GameRulesManager.h"
#include "guide/tutorial/TutorialHelper.h"
#include "look/Countdown.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "platform/ui/ScrollView.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/TimeManager.h"
#include "player/reminders/NotificationsManager.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"
#include "shop/GiftUtil.h"
#include "shop/offers/DailyOffer.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

using namespace Qt::StringLiterals;

namespace {

constexpr qint64 Day = 24 * 60 * 60;
constexpr int OpensFromLevel = 5;

const QString ShownFromNow = u"Daily_Reward_First_Show"_s, Next = u"NextDailyReward"_s;

const StartStep start(StartAt::DailyReward, [] {
    DailyOffer::IsPresentWaiting = [] { return DailyRewardManager::instance->IsDailyRewardReady(); };
    DailyRewardManager::instance->Init();
});

// Without a time zone, like all stored dates.
QString KeptDate(const QDateTime &time)
{
    return time.toString(u"yyyy-MM-ddTHH:mm:ss"_s);
}

int WholeNumber(const QString &text)
{
    const auto number = StringExtensionsUtil::ToInt(text);
    if (!number)
        throw std::invalid_argument(text.toStdString() + " isn't a number");
    return *number;
}

GiftRewardType TypeOf(const QString &item)
{
    const auto type = EnumFrom<GiftRewardType>(item);
    if (!type)
        throw std::invalid_argument(item.toStdString() + " isn't a known reward");
    return *type;
}

}

bool DailyRewardManager::IsDailyRewardEnabled()
{
    return AppData::Int("daily_reward_enabled") == 1;
}

void DailyRewardManager::Init()
{
    if (!IsDailyRewardEnabled())
        return qInfo("DailyReward is Not Enabled, so ignore it...");
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int) { ShowWay(); });
    StartTask(CheckToday());
}

void DailyRewardManager::ShowWay()
{
    if (OwnPlayer::instance->Level > 1)
        Preferences::SetInt(ShownFromNow, 1);
    open = !days.empty() && Preferences::Int(ShownFromNow) > 0;
}

Task DailyRewardManager::CheckToday()
{
    const auto now = co_await Ask<QString>(TimeManager::AwaitServerTime);
    if (!now || !StoredDate::FromText(*now).isValid())
        co_return;
    Guarded("The daily rewards", [this] { LoadDailyRewardData(); });
    if (days.empty() || !CheckDailyRewardData()) {
        days.clear();
        co_return;
    }
    ShowWay();
    if (!std::exchange(hasBegun, true))
        co_await Run(ShowDailyRewardOnStart());
}

void DailyRewardManager::AwaitNext(qint64 seconds)
{
    TimeManager::instance->RemoveTimer(Next, false, false);
    TimeManager::instance->AddTimer({ .timerName = Next,
                                      .timerDuration = int(std::min(seconds, Day)) + 1,
                                      .onComplete = [this] { StartTask(CheckToday()); } });
}

void DailyRewardManager::LoadDailyRewardData()
{
    const Challenge *ladder = Challenge::Find(OwnPlayer::instance->GameData, u"daily_reward");
    if (!ladder)
        return qWarning("Daily Rewards Key Not Found In GameData");
    currentDailyRewardId = ladder->uid;
    std::vector<DailyRewardItem> read;
    for (const ChallengeStep &step : ladder->steps) {
        if (const auto day =
                CheckCosmeticRewards(step.name, step.rewards.value_or(std::vector<ConfigItem>())))
            read.push_back(*day);
    }
    days = std::move(read);
}

// The first reward is the gift. The last one replaces it if the player already owns that item.
std::optional<DailyRewardItem>
DailyRewardManager::CheckCosmeticRewards(const QString &stepId, const std::vector<ConfigItem> &rewards)
{
    const auto type = rewards.empty() ? std::nullopt : EnumFrom<GiftRewardType>(rewards.front().item);
    if (!type) {
        qWarning("Day %s of the daily rewards has no known reward", qPrintable(stepId));
        return std::nullopt;
    }
    DailyRewardItem day{ .dailyId = WholeNumber(stepId),
                         .giftRewardType = *type,
                         .dailyValue = GiftUtil::DrawAmount(*type, rewards.front().item_count) };
    if (GiftUtil::IsOwned(*type, day.dailyValue)) {
        day.giftRewardType = TypeOf(rewards.back().item);
        day.dailyValue = WholeNumber(rewards.back().item_count);
    }
    return day;
}

DailyRewardData DailyRewardManager::Progress() const
{
    DailyRewardData progress;
    Guarded("The daily progress", [&] { progress = FromDocument<DailyRewardData>(QString(progressText)); });
    return progress;
}

// Returns whether a gift can be claimed now.
bool DailyRewardManager::CheckDailyRewardData()
{
    DailyRewardData progress = Progress();
    const QDateTime lastClaim = StoredDate::FromText(progress.LastClaimTime);
    const bool isBegun = !IsDailyRewardCompleted && QString(ClientDailyRewardId) == currentDailyRewardId &&
                         lastClaim.isValid() && progress.LastClaimId < int(days.size());
    const qint64 since = isBegun ? TimeManager::SecondsSince(lastClaim) : 2 * Day, passed = since / Day;
    if (passed < 1) {
        qInfo("DailyRewardManager Today Reward is Claimed");
        AwaitNext(Day - since);
        return false;
    }
    if (passed > 1) {
        ResetDailyRewards();
        progress = {};
    }
    const size_t next = size_t(qMax(0, progress.LastClaimId));
    for (size_t place = 0; place < days.size(); ++place) {
        days.at(place).wasClaim = place < next;
        days.at(place).readyToClaim = place == next;
        days.at(place).isLock = place > next;
    }
    today = days.at(next).dailyId;
    count = int(days.size());
    endsAt = next == 0 ? 0 : Clock::Deadline(2 * Day - since);
    return true;
}

void DailyRewardManager::ResetDailyRewards()
{
    IsDailyRewardCompleted = false;
    ClientDailyRewardId = currentDailyRewardId;
    KeepProgress({});
}

void DailyRewardManager::KeepProgress(const DailyRewardData &progress)
{
    progressText = ToDocument(progress);
    OwnPlayer::instance->SaveOnline();
}

// Doesn't interrupt a player who has opened another page by then.
Task DailyRewardManager::ShowDailyRewardOnStart()
{
    co_await Seconds(1);
    co_await Until([] { return !GameRulesManager::instance->panel->ActiveSelf(); }); // after new rules
    if (OwnPlayer::instance->Level < OpensFromLevel || !Panels::instance->mainMenu->ActiveInScene())
        co_return;
    OpenDailyRewardPanel();
    TutorialHelper::Instance->IntroduceProfileAfter(dailyRewardPanel);
}

void DailyRewardManager::OpenDailyRewardPanel()
{
    if (days.empty())
        return;
    open = true;
    Panels::instance->OpenPanel(dailyRewardPanel);
    if (!dailyRewardPanel->ActiveSelf())
        return;
    ShowDays();
    if (endsAt > 0)
        timeLeft->Start(Clock::SecondsUntil(endsAt));
    StartDailyRewardScroll();
}

void DailyRewardManager::ShowDays()
{
    for (size_t place = 0; place < days.size(); ++place) {
        if (place == tiles.size())
            tiles.push_back(place + 1 == days.size() ? lastDay
                                                     : Instantiate<DailyReward>(tile, dailyRewardParent));
        tiles.at(place)->Init(days.at(place));
    }
}

void DailyRewardManager::StartDailyRewardScroll()
{
    Ref<DailyReward> target;
    for (const auto &each : tiles) {
        if (each != lastDay && !each->isLock)
            target = each;
    }
    if (target)
        StartTask(ScrollRectUtil::IEVerticalScrollToTransformTarget(dailyRewardScroller, target, 1,
                                                                    QEasingCurve::InOutCubic, 1));
}

void DailyRewardManager::TakeToday()
{
    for (const auto &each : tiles) {
        if (each->readyToClaim)
            return each->OnClickItem();
    }
}

void DailyRewardManager::TakeDay(const DailyRewardItem &day)
{
    const QString type = NameOf(day.giftRewardType), value = QString::number(day.dailyValue);
    const bool isLast = day.dailyId == days.back().dailyId;
    days.clear();
    open = false;
    Panels::instance->OpenPanel(Panels::instance->mainMenu);
    GiftUtil::GrantAndShow({ { type, value } }, { .resource = u"DailyReward"_s,
                                                  .itemType = u"DailyReward"_s,
                                                  .itemId = type,
                                                  .record = u"DailyReward_%1_%2"_s.arg(type, value),
                                                  .supporter = u"Spin"_s,
                                                  .serverSideCheck = true });
    IsDailyRewardCompleted = isLast;
    ClientDailyRewardId = currentDailyRewardId;
    NotificationsManager::instance->SetNotification(u"DailyReward"_s);
    // In case the game closes before the response.
    KeepProgress({ day.dailyId, KeptDate(TimeManager::ServerTime().toUTC()) });
    StartTask(KeepClaimTime(day.dailyId));
    AwaitNext(Day);
}

Task DailyRewardManager::KeepClaimTime(int day)
{
    const auto now = co_await Ask<QString>(Social::GetServerTime);
    if (const QDateTime time = now ? StoredDate::FromText(*now) : QDateTime(); time.isValid())
        KeepProgress({ day, KeptDate(time) });
}

#include "moc_DailyRewardManager.cpp"
