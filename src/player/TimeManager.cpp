#include "TimeManager.h"

#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/TimeUtil.h"
#include "look/Label.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "server/api/Ask.h"
#include "server/api/Social.h"

#include <QTimeZone>

#include <algorithm>

using namespace Qt::StringLiterals;

void TimeManager::AddTimer(VexaTimer timer)
{
    timer.endsAt = Clock::Deadline(timer.timeRemain);
    timers.push_back(std::make_shared<VexaTimer>(std::move(timer)));
    if (!countDown)
        StartTask(countDown, CountDown());
}

void TimeManager::RemoveTimer(const QString &timerName, bool onGoing, bool onDone)
{
    const auto found =
        std::ranges::find(timers, timerName, [](const Timer &each) { return each->timerName; });
    if (found == timers.end())
        return;
    const Timer timer = *found;
    timers.erase(found);
    Look(*timer);
    if (onGoing && timer->onGoing)
        timer->onGoing(timer->timeRemain);
    if (onDone && timer->onComplete)
        timer->onComplete();
}

bool TimeManager::IsRunning(const Timer &timer) const
{
    return std::ranges::find(timers, timer) != timers.end();
}

// Iterates over a copy, because callbacks may add and remove timers.
Task TimeManager::CountDown()
{
    while (!timers.empty()) {
        co_await Seconds(1);
        for (const Timer &timer : std::vector(timers)) {
            if (!IsRunning(timer))
                continue;
            Guarded(qPrintable(u"The timer "_s + timer->timerName), [&] { Step(timer); });
            if (timer->timeRemain < 1)
                std::erase(timers, timer);
        }
    }
}

void TimeManager::Look(VexaTimer &timer)
{
    timer.timeRemain = Clock::SecondsUntil(timer.endsAt);
}

void TimeManager::Step(const Timer &timer)
{
    Look(*timer);
    const int left = timer->timeRemain;
    for (const Ref<Label> &label : timer->ui_timers) {
        if (label)
            label->SetText(timer->timerFormat ? TimeUtil::GetTimeInString(left) : QString::number(left));
    }
    if (timer->timeRemain < 1 && timer->onComplete)
        timer->onComplete();
}

void TimeManager::AppPaused(bool paused)
{
    if (paused)
        CallOngoings();
}

void TimeManager::CallOngoings()
{
    PlayerData::Save(u"last_game_time"_s, StoredDate::ToText(Clock::Now()));
    for (const Timer &timer : std::vector(timers)) {
        Look(*timer);
        if (timer->onGoing)
            Guarded(qPrintable(u"The timer "_s + timer->timerName),
                    [&] { timer->onGoing(timer->timeRemain); });
    }
}

QDateTime TimeManager::ServerTime()
{
    return serverTime.isValid() ? serverTime.addMSecs(Clock::Monotonic() - toldAt).toLocalTime()
                                : Clock::Now();
}

void TimeManager::TakeServerTime(const QString &text)
{
    serverTime = StoredDate::FromText(text);
    toldAt = Clock::Monotonic();
}

qint64 TimeManager::SecondsUntil(qint64 date)
{
    return date - ServerTime().toSecsSinceEpoch();
}

qint64 TimeManager::SecondsSince(const QDateTime &kept)
{
    constexpr qint64 Day = 24 * 60 * 60;
    const qint64 seconds = kept.secsTo(ServerTime());
    return seconds < -30 * Day ? Day : seconds; // setting the date back doesn't lengthen a wait
}

void TimeManager::AwaitServerTime(const Post::Callback &onComplete, const Post::Callback &onError)
{
    instance->askers.push_back({ onComplete, onError });
    if (instance->askers.size() == 1)
        instance->StartTask(instance->AskServerTime());
}

Task TimeManager::AskServerTime()
{
    const auto ask = [](const auto &onDone, const auto &onError) {
        Social::GetServerTime(onDone, onError, std::chrono::minutes(1));
    };
    const auto now = std::make_shared<Reply<QString>>();
    co_await Run(AskUntilAnswered(ask, now));
    if (*now && !serverTime.isValid())
        TakeServerTime(**now);
    for (const Asker &asker : std::exchange(askers, {}))
        *now ? asker.onComplete({ .data = **now }) : asker.onError(now->why);
}

QDateTime TimeManager::LastGameTime()
{
    const QDateTime last = StoredDate::FromText(Preferences::Text(u"last_game_time"_s)), now = Clock::Now();
    return last.isValid() ? QDateTime(last.date(), last.time(), Clock::Zone()) : now;
}

qint64 TimeManager::GetPassedTime(const QDateTime &since)
{
    return since.secsTo(Clock::Now());
}

#include "moc_TimeManager.cpp"
