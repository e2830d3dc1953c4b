#include "AppEvents.h"

#include <QCoreApplication>
#include <QStringList>

#include <utility>

using namespace Qt::StringLiterals;

namespace {

bool isPlayerHere = true;

// On a desktop it is one of the words that the game is started with.
QString &Link()
{
    static QString link = QCoreApplication::arguments().filter(u"://"_s).value(0);
    return link;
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
