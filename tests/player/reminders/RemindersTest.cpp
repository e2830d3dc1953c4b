#include "MainSceneTest.h"

#include "core/config/Challenge.h"
#include "core/text/LanguageManager.h"
#include "platform/Clock.h"
#include "platform/services/LocalNotifications.h"
#include "platform/services/NativeBridge.h"
#include "player/reminders/NotificationsManager.h"
#include "player/reminders/ScheduledNotificationManager.h"

#include <QTimeZone>

using namespace Qt::StringLiterals;

class RemindersTest : public MainSceneTest {
protected:
    RemindersTest()
    {
        LocalNotifications::shower = [this](const LocalNotifications::Notification &each) {
            if (desktopShows)
                shown += each.title;
            return quint32(desktopShows);
        };
        LocalNotifications::starter = [this](const QString &program, const QStringList &arguments) {
            started = program + u' ' + arguments.join(u' ');
        };
        Preferences::SetText(u"lan"_s, u"en"_s);
    }
    ~RemindersTest() override
    {
        LocalNotifications::shower = nullptr;
        LocalNotifications::starter = nullptr;
    }

    void Sleep(int hours)
    {
        Clock::Set(Clock::Now().addSecs(hours * 3600));
        LocalNotifications::ShowDue();
    }

    bool desktopShows = true;
    QStringList shown;
    QString started;
};

TEST_F(RemindersTest, EachIsShownOnceAndOnTime)
{
    const auto reminders = Add<NotificationsManager>();
    reminders->SetNotification(u"spin"_s, 3600);
    reminders->SetNotification(u"spin"_s, 2 * 3600); // replaces the first one
    reminders->SetNotification(u"unknown"_s, 0);
    Sleep(1);
    EXPECT_EQ(shown.size(), 0);
    LocalNotifications::ScheduleNext();
    EXPECT_TRUE(started.startsWith(u"systemd-run --user"_s) && started.contains(u"2026-03-21 10:30:00 UTC"_s))
        << started.toStdString();
    Sleep(1);
    Sleep(1);
    EXPECT_EQ(shown.size(), 1);

    desktopShows = false;
    reminders->SetNotification(u"spin"_s, 0);
    Sleep(1);
    desktopShows = true;
    EXPECT_EQ(shown.size(), 1);
    Sleep(1);
    EXPECT_EQ(shown.size(), 2);

    LocalNotifications::SetWanted(false);
    reminders->SetNotification(u"spin"_s, 0);
    Sleep(1);
    EXPECT_EQ(shown.size(), 2);
    SceneObject::Destroy(reminders);
}

TEST_F(RemindersTest, TheTimeOfDayStaysTheSameInSummerTime)
{
    Clock::Set(QDateTime({ 2026, 3, 28 }, { 21, 0 }, QTimeZone("Europe/Berlin")));
    LocalNotifications::Post({ .id = 1, .fireTime = Clock::Milliseconds(), .repeatInterval = 1 });
    LocalNotifications::ShowDue();
    LocalNotifications::ScheduleNext();
    EXPECT_TRUE(started.contains(u"2026-03-29 19:00:00 UTC"_s)) << started.toStdString();
}

TEST_F(RemindersTest, TheServerCanScheduleAndCancel)
{
    Start();
    const auto scheduled = ScheduledNotificationManager::Instance;
    const int id = ScheduledNotificationManager::GetNotificationId(u"evening"_s);
    EXPECT_EQ(LocalNotifications::CheckStatus(id), LocalNotifications::Scheduled);
    LanguageManager::ChangeLanguage(); // pending ones are translated, too
    Sleep(9);
    EXPECT_EQ(shown.size(), 1);
    Sleep(24);
    EXPECT_EQ(shown.size(), 2); // with the reminder from the first day
    EXPECT_TRUE(std::ranges::all_of(shown, &QString::isRightToLeft)) << shown.join(u' ').toStdString();
    EXPECT_EQ(LocalNotifications::CheckStatus(id), LocalNotifications::Scheduled);

    manager->GameData.clear();
    scheduled->scheduledNotifications.clear();
    scheduled->Init();
    EXPECT_EQ(LocalNotifications::CheckStatus(id), LocalNotifications::Unknown);
    EXPECT_EQ(ScheduledNotificationManager::GetNotificationId({}), 371857150);

    QStringList asked;
    const QString system = u"android.os.Build$VERSION"_s, player = u"androidx.core.app.ActivityCompat"_s;
    NativeBridge::Add(system, [](const QString &, const QStringList &) { return u"33"_s; });
    NativeBridge::Add(player, [&](const QString &operation, const QStringList &) {
        asked << operation;
        return u"-1"_s;
    });
    scheduled->Init();
    EXPECT_EQ(asked, (QStringList{ u"checkSelfPermission"_s, u"requestPermissions"_s }));
    for (const QString &plugin : { system, player })
        NativeBridge::Add(plugin, {});
}
