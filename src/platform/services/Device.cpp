#include "Device.h"

#include "platform/Clock.h"

#include <QDir>
#include <QFile>
#include <QNetworkInterface>
#include <QStandardPaths>
#include <QTimeZone>
#include <QUuid>

using namespace Qt::StringLiterals;

namespace {

QString ReadOrMakeId()
{
    const QDir folder(QStandardPaths::writableLocation(QStandardPaths::AppConfigLocation));
    folder.mkpath(u"."_s);
    QFile file(folder.filePath(u"device"_s));
    if (file.open(QIODevice::ReadOnly)) {
        const QString id = QString::fromLatin1(file.readAll()).trimmed();
        if (!id.isEmpty())
            return id;
        file.close();
    }
    const QString id = QUuid::createUuid().toString(QUuid::Id128);
    if (!file.open(QIODevice::WriteOnly | QIODevice::Truncate) ||
        !file.setPermissions(QFile::ReadOwner | QFile::WriteOwner) || file.write(id.toLatin1()) != id.size())
        qWarning("this device can't remember who it is");
    return id;
}

}

QString Device::Id()
{
    static const QString id = ReadOrMakeId();
    return id;
}

QString Device::TimeZoneText()
{
    const int minutes = Clock::Now().offsetFromUtc() / 60;
    return QString::asprintf("%c%02d:%02d", minutes < 0 ? '-' : '+', std::abs(minutes) / 60,
                             std::abs(minutes) % 60);
}

bool Device::IsOnline()
{
    const auto interfaces = QNetworkInterface::allInterfaces();
    return std::ranges::any_of(interfaces, [](const QNetworkInterface &each) {
        return each.flags() & QNetworkInterface::IsUp && !each.addressEntries().isEmpty();
    });
}
