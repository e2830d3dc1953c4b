#include "NotificationsManager.h"

#include "core/config/Authored.h"
#include "core/store/PlayerData.h"
#include "look/Language.h"
#include "platform/Clock.h"
#include "platform/services/LocalNotifications.h"
#include "platform/services/Preferences.h"
#include "stage/StartStep.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float Rest = 20; // seconds between two checks

struct Reminder {
    QString id;
    QString en_title, fa_title;
    QString en_text, fa_text;
    int duration_Second = 0;

    void Fields(FieldList &list)
    {
        list("id", id)("en_title", en_title)("fa_title", fa_title)("en_text", en_text)("fa_text", fa_text);
        list("duration_Second", duration_Second);
    }
};

// For players who don't return. Each is set only once.
void SetFirstReminders()
{
    for (const char *days : { "1", "7", "30" }) {
        const QString flag = u"day_"_s + QString::fromLatin1(days).rightJustified(3, u'0');
        if (Preferences::Int(flag) == 0)
            NotificationsManager::instance->SetNotification(u"day_"_s + QLatin1StringView(days));
        PlayerData::Save(flag, 1);
    }
}

const StartStep steps[]{ { StartAt::Notifications, [] { NotificationsManager::instance->Init(); } },
                         { StartAt::Reminders, SetFirstReminders } };

}

void NotificationsManager::Init()
{
    LocalNotifications::RegisterChannel({ .group = u"Local"_s,
                                          .groupName = u"Local Notifications"_s,
                                          .id = u"T_N_Default"_s,
                                          .name = u"Tavirel"_s,
                                          .description = u"Tavirel Notifications"_s });
    StartTask(ShowDue());
    const auto follow = [] {
        Guarded("The reminders' language", [] { LocalNotifications::SetFarsi(Language::IsFarsi()); });
    };
    language = Language::Farsi().addNotifier(follow);
    follow();
}

Task NotificationsManager::ShowDue()
{
    for (;;) {
        co_await Seconds(Rest);
        LocalNotifications::ShowDue();
    }
}

void NotificationsManager::SetNotification(const QString &notifId, int duration)
{
    static const auto reminders = FromJson<std::vector<Reminder>>(Authored(u"reminders"_s));
    const auto found = std::ranges::find(reminders, notifId, &Reminder::id);
    if (found == reminders.end())
        return;
    const qint64 seconds = duration == -1 ? found->duration_Second : duration;
    const QString name = Preferences::Text(u"name"_s) + u", "_s;
    LocalNotifications::Post({ .id = int(found - reminders.begin()),
                               .channel = u"T_N_Default"_s,
                               .title = found->en_title,
                               .text = name + found->en_text,
                               .titleFa = found->fa_title,
                               .textFa = name + found->fa_text,
                               .fireTime = Clock::Milliseconds() + seconds * 1000 });
}

#include "moc_NotificationsManager.cpp"
