#include "OpenUrl.h"

#include "AppEvents.h"

#include <QDesktopServices>

using namespace Qt::StringLiterals;

bool OpenUrl::Open(const QUrl &url)
{
    static const QStringList known{ u"https"_s,  u"http"_s,  u"mailto"_s, u"market"_s, // and app stores
                                    u"bazaar"_s, u"myket"_s, u"sibapp"_s };
    if (!url.isValid() || !known.contains(url.scheme().toLower())) {
        qWarning("a link of an unknown type wasn't opened");
        return false;
    }
    AppEvents::SetPlayerHere(false);
    const bool opened = opener ? opener(url) : QDesktopServices::openUrl(url);
    if (!opened)
        AppEvents::SetPlayerHere(true);
    return opened;
}
