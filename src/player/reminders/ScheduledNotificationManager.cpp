#include "ScheduledNotificationManager.h"

#include "core/config/StepReader.h"
#include "core/store/StoredRecord.h"
#include "core/util/EnumerableUtil.h"
#include "look/Words.h"
#include "platform/Clock.h"
#include "platform/services/AndroidUtil.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "stage/StartStep.h"

#include <QRandomGenerator>

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

const QString ChannelName = u"S_N_Default"_s;
const QString StoredIds = u"scheduled_notifications_"_s + ChannelName; // only ids that this class has set

const StartStep start(StartAt::ScheduledNotifications,
                      [] { ScheduledNotificationManager::Instance->Init(); });

using ScheduledNotification = ScheduledNotificationManager::ScheduledNotification;

// Ids are stored as texts, also by older versions.
std::vector<QString> GetNotificationIds()
{
    return StoredRecord<std::vector<QString>>(StoredIds);
}

void SaveNotificationIds(const std::vector<QString> &ids)
{
    Preferences::SetText(StoredIds, ToJson(ids));
}

QStringList TextsNamed(const Challenge &messages, const QString &name)
{
    const ChallengeStep *step = EnumerableUtil::First(messages.steps, &ChallengeStep::name, name);
    if (!step || !step->win_conditions) {
        qInfo().noquote() << name + u" Key Not Found In Events"_s;
        return {};
    }
    QStringList all;
    for (const ConfigItem &item : *step->win_conditions)
        all += item.item_count;
    return all;
}

ScheduledNotification ReadNotification(const ChallengeStep &step)
{
    const StepReader reader(step);
    ScheduledNotification read{ .id = step.name };
    reader.Take("enable", read.isAndroidEnabled);
    reader.Take("repeat_interval", read.repeatInterval);
    for (const auto &[key, field] :
         { std::pair("fire_time", &read.fireTime), std::pair("title_en", &read.titleEn),
           std::pair("title_fa", &read.titleFa), std::pair("text_en", &read.textEn),
           std::pair("text_fa", &read.textFa) })
        *field = reader.Text(key).value_or(QString());
    return read;
}

// Returns a title and a text.
std::pair<Words, Words> GetRandomMessage(const ScheduledNotification &notification)
{
    // Not from Random, because a game with a fixed seed must not depend on the server's configuration.
    const int drawn = int(QRandomGenerator::global()->bounded(std::max(1, int(notification.titles.size()))));
    if (drawn >= notification.titles.size() || drawn >= notification.texts.size())
        return { { notification.titleEn, notification.titleFa },
                 { notification.textEn, notification.textFa } };
    return { Words::Halves(notification.titles[drawn]), Words::Halves(notification.texts[drawn]) };
}

}

// If one step fails, the next ones still run.
void ScheduledNotificationManager::Init()
{
    Guarded("LoadNotifications", [this] { LoadNotifications(); });
    CheckPermissions();
    LocalNotifications::RegisterChannel({ .group = u"ScheduledNotifications"_s,
                                          .groupName = u"Tavirel Scheduled Notifications"_s,
                                          .id = ChannelName,
                                          .name = u"Tavirel"_s,
                                          .description = u"Tavirel Notifications"_s });
    Guarded("CancelNotifications", [this] { CancelNotifications(); });
    for (const ScheduledNotification &each : scheduledNotifications)
        Guarded("SetAndroidNotification", [&] { Schedule(each); });
}

// Android 13 and later ask the player first.
void ScheduledNotificationManager::CheckPermissions()
{
    constexpr int AsksNever = 32;
    if (AndroidUtil::GetAndroidVersion() > AsksNever && !AndroidUtil::HasNotificationPermission())
        AndroidUtil::RequestNotificationPermission();
}

void ScheduledNotificationManager::LoadNotifications()
{
    const auto &data = OwnPlayer::instance->GameData;
    const Challenge *configured = Challenge::Find(data, u"scheduled_notifications");
    if (!configured)
        return qInfo("scheduled_notifications Key Not Found In Events");
    const Challenge *messages = Challenge::Find(data, u"scheduled_notifications_messages");
    if (!messages)
        qInfo("scheduled_notifications_messages Key Not Found In Events");
    for (const ChallengeStep &step : configured->steps) {
        ScheduledNotification read = ReadNotification(step);
        if (messages) {
            read.titles = TextsNamed(*messages, read.id + u"_titles"_s);
            read.texts = TextsNamed(*messages, read.id + u"_texts"_s);
        }
        scheduledNotifications.push_back(read);
    }
}

void ScheduledNotificationManager::CancelNotifications()
{
    std::map<QString, bool> enabled;
    for (const ScheduledNotification &each : scheduledNotifications) {
        if (!enabled.emplace(QString::number(GetNotificationId(each.id)), each.isAndroidEnabled).second)
            throw std::runtime_error("two notifications have the same id");
    }
    std::vector<QString> remaining;
    for (const QString &id : GetNotificationIds()) {
        if (enabled[id]) {
            remaining.push_back(id);
            continue;
        }
        bool isNumber = false;
        const int number = id.toInt(&isNumber);
        if (isNumber) {
            LocalNotifications::Cancel(number);
            LocalNotifications::Remove(number);
        }
        qInfo().noquote() << u"Canceled Android notification with ID ["_s + id +
                                 u"] (not in scheduledNotifications or disabled)."_s;
    }
    SaveNotificationIds(remaining);
}

// A reminder that is already set keeps its text and time.
void ScheduledNotificationManager::Schedule(const ScheduledNotification &notification)
{
    const int id = GetNotificationId(notification.id);
    if (!notification.isAndroidEnabled || LocalNotifications::CheckStatus(id) > LocalNotifications::Unknown)
        return;
    const QTime time = QTime::fromString(notification.fireTime.section(u':', 0, 1), u"H:m"_s);
    if (!time.isValid())
        return qInfo().noquote() << u"SetAndroidNotification -> Invalid time format: "_s +
                                        notification.fireTime,
               void();
    const QDateTime now = Clock::Now();
    QDateTime fireTime = now;
    fireTime.setTime(time);
    if (fireTime < now)
        fireTime = fireTime.addDays(notification.repeatInterval);
    const auto [title, text] = GetRandomMessage(notification);
    LocalNotifications::Post({ .id = id,
                               .channel = ChannelName,
                               .title = title.en,
                               .text = text.en,
                               .titleFa = title.fa,
                               .textFa = text.fa,
                               .fireTime = fireTime.toMSecsSinceEpoch(),
                               .repeatInterval = notification.repeatInterval });
    auto ids = GetNotificationIds();
    if (!std::ranges::count(ids, QString::number(id)))
        ids.push_back(QString::number(id));
    SaveNotificationIds(ids);
}

int ScheduledNotificationManager::GetNotificationId(const QString &notificationIdString)
{
    quint32 halves[2] = { 5381, 5381 };
    for (qsizetype i = 0; i < notificationIdString.size(); ++i)
        halves[i % 2] = (halves[i % 2] * 33) ^ notificationIdString[i].unicode();
    const qint32 hash = qint32(halves[0] + halves[1] * 1566083941u);
    return hash == std::numeric_limits<qint32>::min() ? 0 : std::abs(hash);
}

#include "moc_ScheduledNotificationManager.cpp"
