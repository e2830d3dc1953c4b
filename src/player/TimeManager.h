#pragma once

#include "platform/SceneObject.h"
#include "server/api/Post.h"

#include <QDateTime>

class Label;

// A countdown. Its name needn't be unique.
struct VexaTimer {
    QString timerName;
    int timerDuration = 0;             // seconds
    std::function<void(int)> onGoing;  // called with the seconds left when the game is paused or closed
    std::function<void()> onComplete;  // at zero
    bool timerFormat = true;           // "05m:06", otherwise just the seconds
    std::vector<Ref<Label>> ui_timers; // labels that show it
    int timeRemain = timerDuration;
    qint64 endsAt = 0; // by Clock::Monotonic()
};

// The countdowns of all features. They go on while the game is in the background or the device sleeps.
class TimeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<TimeManager> instance;
    using SceneObject::SceneObject;

    void AddTimer(VexaTimer timer);
    // Removes the first timer with this name, and calls its callbacks on request.
    void RemoveTimer(const QString &timerName, bool onGoing, bool onDone);

    // The server's clock, which decides when daily offers change. Set by the last configuration or, if none
    // has come yet, by AwaitServerTime. Before that, it is the device's.
    static QDateTime ServerTime();
    static void TakeServerTime(const QString &text);
    static qint64 SecondsUntil(qint64 date); // the date is in seconds since 1970
    // By the server's clock. A date more than 30 days ahead must be wrong, and counts as a day ago.
    static qint64 SecondsSince(const QDateTime &kept);
    // Retries until the server answers. Requests at the same time share one answer:
    //     co_await Ask<QString>(TimeManager::AwaitServerTime)
    static void AwaitServerTime(const Post::Callback &onComplete, const Post::Callback &onError);
    static QDateTime LastGameTime();                     // when the game was last paused or closed
    static qint64 GetPassedTime(const QDateTime &since); // seconds

protected:
    void Created() override { instance = this; }
    void AppPaused(bool paused) override;
    void Destroyed() override { CallOngoings(); }

private:
    using Timer = std::shared_ptr<VexaTimer>;
    struct Asker {
        Post::Callback onComplete, onError;
    };

    Task AskServerTime();
    Task CountDown();
    static void Look(VexaTimer &timer); // updates the seconds left
    void Step(const Timer &timer);
    bool IsRunning(const Timer &timer) const;
    void CallOngoings();

    static inline QDateTime serverTime;
    static inline qint64 toldAt = 0; // by Clock::Monotonic()
    std::vector<Asker> askers;       // waiting for the server's time
    std::vector<Timer> timers;
    TaskHandle countDown;
};
