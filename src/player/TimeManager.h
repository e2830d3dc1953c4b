#pragma once

#include "platform/SceneObject.h"
#include "server/api/Post.h"

#include <QDateTime>

class Label;

// A running countdown. Its name finds it again; two may have the same.
struct VexaTimer {
    QString timerName;
    int timerDuration = 0;             // seconds
    std::function<void(int)> onGoing;  // with the seconds left, when the game is paused or left
    std::function<void()> onComplete;  // at zero
    bool timerFormat = true;           // "05m:06", else the seconds alone
    std::vector<Ref<Label>> ui_timers; // show it
    int timeRemain = timerDuration;
    qint64 endsAt = 0; // by Clock::Passed()
};

// Counts down the offers and waits of all features, also while the game is in the background or the machine
// sleeps.
class TimeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<TimeManager> instance;
    using SceneObject::SceneObject;

    void AddTimer(VexaTimer timer);
    // The first of this name; on request it tells its remaining seconds or completes before.
    void RemoveTimer(const QString &timerName, bool onGoing, bool onDone);

    // The server's clock, as the last configuration told it: what it sells for a day goes by that.
    static QDateTime ServerTime();
    static void TakeServerTime(const QString &text);
    static qint64 SecondsUntil(qint64 date); // of the server's, in seconds since 1970
    // By the same clock. A date that is far ahead was a wrong one: what has to wait for a day from then on
    // has waited.
    static qint64 SecondsSince(const QDateTime &kept);
    // Asks for it until the server answers, once for all who wait:
    //     co_await Ask<QString>(TimeManager::AwaitServerTime)
    static void AwaitServerTime(const Post::Callback &onComplete, const Post::Callback &onError);
    static QDateTime LastGameTime();                     // when the game was last left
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
    static void Look(VexaTimer &timer); // at the clock
    void Step(const Timer &timer);
    bool IsRunning(const Timer &timer) const;
    void CallOngoings();

    static inline QDateTime serverTime;
    static inline qint64 toldAt = 0; // by Clock::Passed()
    std::vector<Asker> askers;       // for the server's time
    std::vector<Timer> timers;
    TaskHandle countDown;
};
