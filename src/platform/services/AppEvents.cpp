#include "AppEvents.h"

#include <QCoreApplication>

#include <utility>

namespace {

QString launchLink;

}

void AppEvents::Quit()
{
    QCoreApplication::quit();
}

QString AppEvents::TakeLaunchLink()
{
    return std::exchange(launchLink, {});
}

void AppEvents::SetLaunchLink(const QString &link)
{
    launchLink = link;
}
