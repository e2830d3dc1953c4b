#include "Device.h"

#include "platform/Clock.h"

#include <QDir>
#include <QFile>
#include <QHostAddress>
#include <QLockFile>
#include <QNetworkInterface>
#include <QSaveFile>
#include <QStandardPaths>
#include <QSysInfo>
#include <QThread>
#include <QUuid>

using namespace Qt::StringLiterals;

QString Device::Id()
{
    static const QString id = [] {
        const QDir folder(QStandardPaths::writableLocation(QStandardPaths::AppConfigLocation));
        folder.mkpath(u"."_s);
        return IdIn(folder.filePath(u"device"_s));
    }();
    return id;
}

// An unreadable id isn't replaced: the player's account would be lost.
QString Device::IdIn(const QString &path)
{
    QFile known(path);
    const auto read = [&known] {
        known.close();
        return known.open(QIODevice::ReadOnly) ? QString::fromLatin1(known.readAll()).trimmed() : QString();
    };
    QString id = read();
    if (!id.isEmpty())
        return id;
    QLockFile first(path + u".lock"_s); // two games may start at the same time
    first.tryLock(1000);
    id = read();
    if (!id.isEmpty())
        return id;
    id = QUuid::createUuid().toString(QUuid::Id128);
    QSaveFile file(path);
    if ((known.exists() && !known.isOpen()) || !file.open(QIODevice::WriteOnly) ||
        !file.setPermissions(QFile::ReadOwner | QFile::WriteOwner) ||
        file.write(id.toLatin1()) != id.size() || !file.commit())
        qWarning("the device id can't be saved");
    return id;
}

QString Device::TimeZoneText()
{
    const int minutes = Clock::Now().offsetFromUtc() / 60;
    return QString::asprintf("%c%02d:%02d", minutes < 0 ? '-' : '+', std::abs(minutes) / 60,
                             std::abs(minutes) % 60);
}

QString Device::GetMacAddress()
{
    for (const QNetworkInterface &each : QNetworkInterface::allInterfaces()) {
        if (each.type() == QNetworkInterface::Ethernet && each.flags() & QNetworkInterface::IsRunning)
            return each.hardwareAddress().remove(u':');
    }
    return u""_s;
}

bool Device::IsOnline(const QUrl &server)
{
    if (server.host() == u"localhost"_s || QHostAddress(server.host()).isLoopback())
        return true;
    if (hasNetwork)
        return *hasNetwork;
    const auto interfaces = QNetworkInterface::allInterfaces();
    return std::ranges::any_of(interfaces, [](const QNetworkInterface &each) {
        return each.flags() & QNetworkInterface::IsUp && !(each.flags() & QNetworkInterface::IsLoopBack) &&
               !each.addressEntries().isEmpty();
    });
}

// Contains nothing personal, not even the machine's name.
Device::Facts Device::About()
{
    return { .model = QSysInfo::currentCpuArchitecture(),
             .name = QSysInfo::productType(),
             .system = QSysInfo::prettyProductName(),
             .processors = QString::number(QThread::idealThreadCount()) };
}
