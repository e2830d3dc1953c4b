#include "AppEvents.h"

#include <QCoreApplication>
#include <QStringList>

#include <utility>

using namespace Qt::StringLiterals;

namespace {

// On a desktop it is one of the words that the game is started with.
QString &Link()
{
    static QString link = QCoreApplication::arguments().filter(u"://"_s).value(0);
    return link;
}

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
