#include "GameTest.h"

#include "look/Label.h"
#include "platform/Clock.h"
#include "platform/FrameLoop.h"
#include "platform/services/Preferences.h"
#include "player/TimeManager.h"

class TimeManagerTest : public GameTest {
protected:
    ~TimeManagerTest() override { SceneObject::Destroy(manager); }

    // Adds a tenth, because a wait starts with the next frame.
    void PassSeconds(int seconds) { Pass(seconds + 0.1); }

    // Pauses the game for this time.
    void Leave(int seconds)
    {
        FrameLoop::SetAppPaused(true);
        Clock::Set(Clock::Now().addSecs(seconds));
        FrameLoop::SetAppPaused(false);
    }

    VexaTimer Timer(const QString &name, int seconds)
    {
        return { .timerName = name,
                 .timerDuration = seconds,
                 .onGoing = [=, this](int left) { told += name + QString::number(left); },
                 .onComplete = [=, this] { told += name; } };
    }

    Ref<TimeManager> manager = Add<TimeManager>();
    QStringList told;
};

TEST_F(TimeManagerTest, CountsDownAndCompletesOnce)
{
    const auto clock = Add<Label>(), plain = Add<Label>();
    VexaTimer offer = Timer("offer", 62), spin = Timer("spin", 3);
    offer.ui_timers = { clock, nullptr };
    spin.ui_timers = { plain };
    spin.timerFormat = false;
    manager->AddTimer(offer);
    manager->AddTimer(spin);
    PassSeconds(1);
    EXPECT_EQ(clock->Text(), "01m:01");
    EXPECT_EQ(plain->Text(), "2");
    SceneObject::Destroy(clock);
    PassSeconds(4);
    EXPECT_EQ(plain->Text(), "0");
    EXPECT_EQ(told, QStringList("spin"));
}

TEST_F(TimeManagerTest, PausesAreCounted)
{
    Leave(1000); // doesn't affect timers that are added later
    manager->AddTimer(Timer("a", 100));
    manager->AddTimer(Timer("b", 20));
    Leave(10);
    Leave(20);
    EXPECT_EQ(told, QStringList({ "a100", "b20", "a90", "b10" }));
    PassSeconds(1);
    manager->RemoveTimer("a", true, true);
    EXPECT_EQ(told.sliced(4), QStringList({ "b", "a69", "a" }));
    EXPECT_EQ(TimeManager::GetPassedTime(TimeManager::LastGameTime()), 21);
    Preferences::SetText("last_game_time", "nonsense");
    EXPECT_EQ(TimeManager::LastGameTime(), Clock::Now());
}

TEST_F(TimeManagerTest, HiddenTimeAndSleepAreCountedOnce)
{
    manager->AddTimer(Timer("a", 1000));
    FrameLoop::SetAppPaused(true);
    Pass(30); // some windows keep running while hidden
    FrameLoop::SetAppPaused(false);
    Clock::Set(Clock::Now().addSecs(100)); // a machine can sleep without notice
    PassSeconds(1);
    manager->RemoveTimer("a", true, false);
    EXPECT_EQ(told, QStringList({ "a1000", "a869" }));
}

TEST_F(TimeManagerTest, AFailingTimerDoesntAffectOthers)
{
    VexaTimer first = Timer("first", 1);
    first.onComplete = [this] {
        manager->RemoveTimer("second", false, false);
        manager->AddTimer(Timer("new", 1));
        manager->AddTimer(Timer("at once", 0));
        throw std::runtime_error("broken");
    };
    manager->AddTimer(first);
    manager->AddTimer(Timer("second", 1));
    manager->AddTimer(Timer("third", 1));
    PassSeconds(1);
    EXPECT_EQ(told, QStringList("third"));
    EXPECT_EQ(TakeLog(), QStringList("The timer first failed: broken"));
    PassSeconds(1);
    EXPECT_EQ(told, QStringList({ "third", "new", "at once" }));
    manager->RemoveTimer("new", true, true);
    EXPECT_EQ(told.size(), 3);
}
