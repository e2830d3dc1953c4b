#include "LocalNotifications.h"

#include "Files.h"
#include "platform/Clock.h"
#include "platform/Guarded.h"

#include <QCoreApplication>
#include <QDateTime>
#include <QProcess>
#include <QRegularExpression>
#include <QTimeZone>
#include <QtDBus/QDBusConnection>
#include <QtDBus/QDBusMessage>

#include <algorithm>

using namespace Qt::StringLiterals;
using Notification = LocalNotifications::Notification;

namespace {

constexpr int Timeout = 500; // milliseconds to wait for the desktop
constexpr qint64 Later = 60 * 60 * 1000;
const QString Place = u"reminders.json"_s;

// Not stored in the preferences: those are locked while a game runs, and the short start for a reminder has
// to read this.
struct Reminders {
    std::vector<Notification> waiting;
    std::map<int, quint32> shown; // by id, with the number that the desktop has given
    bool wanted = true;
    bool farsi = false;

    void Fields(FieldList &list)
    {
        list("waiting", waiting)("shown", shown)("wanted", wanted)("farsi", farsi);
    }
};

Reminders Read()
{
    Reminders reminders;
    if (const auto stored = Files::Read(Place))
        Guarded("Reading the reminders",
                [&] { reminders = FromJson<Reminders>(QString::fromUtf8(*stored)); });
    return reminders;
}

void Change(const std::function<void(Reminders &reminders)> &change)
{
    Reminders reminders = Read();
    change(reminders);
    Files::Write(Place, ToJson(reminders).toUtf8());
}

QDBusMessage Call(const QString &method, const QVariantList &arguments)
{
    QDBusMessage call = QDBusMessage::createMethodCall(u"org.freedesktop.Notifications"_s,
                                                       u"/org/freedesktop/Notifications"_s,
                                                       u"org.freedesktop.Notifications"_s, method);
    call.setArguments(arguments);
    return QDBusConnection::sessionBus().call(call, QDBus::Block, Timeout);
}

quint32 Show(Notification notification, bool farsi)
{
    if (farsi && !notification.titleFa.isEmpty()) {
        notification.title = notification.titleFa;
        notification.text = notification.textFa;
    }
    if (LocalNotifications::shower)
        return LocalNotifications::shower(notification);
    const QDBusMessage answer =
        Call(u"Notify"_s,
             { QCoreApplication::applicationName(), 0u, notification.largeIcon, notification.title,
               notification.text, QStringList(), QVariantMap{ { u"desktop-entry"_s, u"tavirel"_s } }, -1 });
    return answer.type() == QDBusMessage::ReplyMessage ? answer.arguments().value(0).toUInt() : 0;
}

void Start(const QString &program, const QStringList &arguments)
{
    if (LocalNotifications::starter)
        return LocalNotifications::starter(program, arguments);
    QProcess process;
    process.setProgram(program);
    process.setArguments(arguments);
    process.setStandardErrorFile(QProcess::nullDevice()); // it prints errors if there is no user session
    process.startDetached();
}

}

void Notification::Fields(FieldList &list)
{
    list("id", id)("channel", channel)("title", title)("text", text)("titleFa", titleFa)("textFa", textFa);
    list("smallIcon", smallIcon)("largeIcon", largeIcon)("fireTime", fireTime);
    list("repeatInterval", repeatInterval);
}

// Only phones have channels, which the player can mute.
void LocalNotifications::RegisterChannel(const Channel &) {}

void LocalNotifications::Post(const Notification &notification)
{
    Change([&](Reminders &reminders) {
        std::erase_if(reminders.waiting, [&](const auto &each) { return each.id == notification.id; });
        reminders.waiting.push_back(notification);
    });
}

void LocalNotifications::Cancel(int id)
{
    Change([id](Reminders &reminders) {
        std::erase_if(reminders.waiting, [id](const auto &each) { return each.id == id; });
    });
}

void LocalNotifications::CancelAll()
{
    Change([](Reminders &reminders) { reminders.waiting.clear(); });
}

void LocalNotifications::Remove(int id)
{
    Change([id](Reminders &reminders) {
        const auto shown = reminders.shown.find(id);
        if (shown == reminders.shown.end())
            return;
        if (!shower)
            Call(u"CloseNotification"_s, { shown->second });
        reminders.shown.erase(shown);
    });
}

LocalNotifications::Status LocalNotifications::CheckStatus(int id)
{
    const Reminders reminders = Read();
    return std::ranges::count(reminders.waiting, id, &Notification::id) ? Scheduled
           : reminders.shown.contains(id)                               ? Delivered
                                                                        : Unknown;
}

bool LocalNotifications::AreWanted()
{
    return Read().wanted;
}

void LocalNotifications::SetWanted(bool wanted)
{
    Change([wanted](Reminders &reminders) { reminders.wanted = wanted; });
}

void LocalNotifications::SetFarsi(bool farsi)
{
    if (Read().farsi != farsi)
        Change([farsi](Reminders &reminders) { reminders.farsi = farsi; });
}

// A repeated reminder that was missed several times is shown once. It keeps its time of day if summer time
// begins or ends.
void LocalNotifications::ShowDue()
{
    const QTimeZone zone = Clock::Zone();
    const qint64 now = Clock::Milliseconds();
    const auto isDue = [now](const Notification &each) { return each.fireTime <= now; };
    if (std::ranges::none_of(Read().waiting, isDue))
        return;
    Change([&](Reminders &reminders) {
        for (Notification &each : reminders.waiting) {
            if (!isDue(each))
                continue;
            const quint32 number = reminders.wanted ? Show(each, reminders.farsi) : 0;
            if (number)
                reminders.shown[each.id] = number;
            else if (reminders.wanted && each.repeatInterval == 0)
                each.fireTime = now + Later; // it couldn't be shown
            while (each.repeatInterval > 0 && isDue(each))
                each.fireTime = QDateTime::fromMSecsSinceEpoch(each.fireTime, zone)
                                    .addDays(each.repeatInterval)
                                    .toMSecsSinceEpoch();
        }
        std::erase_if(reminders.waiting, isDue);
    });
}

// Schedules the next reminder with systemd, if available. If that was already done, systemd rejects the
// duplicate timer.
void LocalNotifications::ScheduleNext()
{
    const Reminders reminders = Read();
    if (!reminders.wanted || reminders.waiting.empty())
        return;
    const auto next = std::ranges::min(reminders.waiting, {}, &Notification::fireTime);
    const QDateTime when = QDateTime::fromMSecsSinceEpoch(next.fireTime, Qt::UTC);
    QStringList game = QCoreApplication::arguments().filter(QRegularExpression(u"^(?!.*://)(?!--remind$)"_s));
    game[0] = QCoreApplication::applicationFilePath();
    Start(u"systemd-run"_s,
          QStringList{ u"--user"_s, u"--collect"_s, u"--quiet"_s, u"--setenv=QT_QPA_PLATFORM=offscreen"_s,
                       u"--unit="_s + QCoreApplication::applicationName().toLower().replace(u' ', u'-') +
                           u"-reminder-"_s + QString::number(next.fireTime / 1000),
                       u"--on-calendar="_s + when.toString(u"yyyy-MM-dd HH:mm:ss"_s) + u" UTC"_s } +
              game + QStringList{ u"--remind"_s });
}
