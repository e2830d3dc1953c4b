#include "AppEvents.h"

#include "Files.h"
#include "platform/Clock.h"
#include "platform/Guarded.h"

#include <QCoreApplication>
#include <QDir>
#include <QLocalServer>
#include <QLocalSocket>
#include <QStringList>

#include <utility>

using namespace Qt::StringLiterals;

namespace {

bool isPlayerHere = true;
qint64 lastInput = 0; // by Clock::Monotonic()

// On desktops, the link is a command line argument.
QString &Link()
{
    static QString link = QCoreApplication::arguments().filter(u"://"_s).value(0);
    return link;
}

constexpr int Timeout = 500; // milliseconds
constexpr qint64 MaxLinkLength = 2000;

// A local socket in the player's own folder.
QString Door()
{
    return Files::PathOf(u"link"_s);
}

}

bool AppEvents::IsPlayerHere()
{
    return isPlayerHere;
}

void AppEvents::SetPlayerHere(bool here)
{
    isPlayerHere = here;
}

qint64 AppEvents::SecondsIdle()
{
    return (Clock::Monotonic() - lastInput) / 1000;
}

void AppEvents::NoteInput()
{
    lastInput = Clock::Monotonic();
}

void AppEvents::Quit()
{
    quitter ? quitter() : QCoreApplication::quit();
}

QString AppEvents::TakeLaunchLink()
{
    return std::exchange(Link(), {});
}

QString AppEvents::LaunchLink()
{
    return Link();
}

void AppEvents::SetLaunchLink(const QString &link)
{
    Link() = link;
}

void AppEvents::ListenForLinks()
{
    static QLocalServer door;
    QLocalServer::removeServer(Door()); // left over from a game that was killed
    QDir().mkpath(QFileInfo(Door()).path());
    door.setSocketOptions(QLocalServer::UserAccessOption);
    QObject::connect(&door, &QLocalServer::newConnection, [] {
        QLocalSocket *visitor = door.nextPendingConnection();
        QObject::connect(visitor, &QLocalSocket::disconnected, [visitor] {
            const QString link = QString::fromUtf8(visitor->read(MaxLinkLength));
            visitor->deleteLater();
            if (onLink && !link.isEmpty())
                Guarded("A link for the running game", [&] { onLink(link); });
        });
    });
    door.listen(Door());
}

bool AppEvents::SendToRunningGame(const QString &link)
{
    QLocalSocket running;
    running.connectToServer(Door(), QLocalSocket::WriteOnly);
    if (!running.waitForConnected(Timeout))
        return false;
    running.write(link.toUtf8());
    return link.isEmpty() || running.waitForBytesWritten(Timeout);
}
