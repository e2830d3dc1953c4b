#include "TimeManager.h"

#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/util/TimeUtil.h"
#include "look/Label.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"

#include <QTimeZone>

#include <algorithm>

using namespace Qt::StringLiterals;

void TimeManager::AddTimer(VexaTimer timer)
{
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
    if (onGoing && timer->onGoing)
        timer->onGoing(timer->timeRemain);
    if (onDone && timer->onComplete)
        timer->onComplete();
}

bool TimeManager::IsRunning(const Timer &timer) const
{
    return std::ranges::find(timers, timer) != timers.end();
}

// What completes may add and remove timers, so that a copy of the list is walked.
Task TimeManager::CountDown()
{
    while (!timers.empty()) {
        co_await Seconds(1);
        for (const Timer &timer : std::vector(timers)) {
            if (IsRunning(timer))
                Guarded(qPrintable(u"The timer "_s + timer->timerName), [&] { Step(timer); });
        }
        std::erase_if(timers, [](const Timer &timer) { return timer->timeRemain < 1; });
    }
}

void TimeManager::Step(const Timer &timer)
{
    --timer->timeRemain;
    const int shown = std::max(0, timer->timeRemain);
    for (const Ref<Label> &label : timer->ui_timers) {
        if (label)
            label->SetText(timer->timerFormat ? TimeUtil::GetTimeInString(shown) : QString::number(shown));
    }
    if (timer->timeRemain < 1 && timer->onComplete)
        timer->onComplete();
}

void TimeManager::AppPaused(bool paused)
{
    if (paused) {
        pausedAt = Clock::Now();
        CallOngoings();
    } else if (pausedAt.isValid()) {
        const qint64 away = std::max(qint64(0), std::exchange(pausedAt, {}).secsTo(Clock::Now()));
        for (const Timer &timer : timers)
            timer->timeRemain = int(std::max(qint64(0), timer->timeRemain - away));
    }
}

void TimeManager::CallOngoings()
{
    PlayerData::Save(u"last_game_time"_s, StoredDate::ToText(Clock::Now()));
    for (const Timer &timer : std::vector(timers)) {
        if (timer->onGoing)
            Guarded(qPrintable(u"The timer "_s + timer->timerName),
                    [&] { timer->onGoing(timer->timeRemain); });
    }
}

QDateTime TimeManager::LastGameTime()
{
    const QDateTime last = StoredDate::FromText(Preferences::Text(u"last_game_time"_s)), now = Clock::Now();
    return last.isValid() ? QDateTime(last.date(), last.time(), now.timeZone()) : now;
}

qint64 TimeManager::GetPassedTime(const QDateTime &since)
{
    return since.secsTo(Clock::Now());
}

#include "moc_TimeManager.cpp"
