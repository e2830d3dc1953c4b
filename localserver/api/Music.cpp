#include "localserver/Pages.h"

#include <QFileInfo>
#include <QResource>

using namespace Qt::StringLiterals;
using namespace Server;

static void OpenRecordings() // Q_INIT_RESOURCE doesn't work inside a namespace
{
    Q_INIT_RESOURCE(sounds);
}

namespace {

// Serves the cities' tunes, which soundmaker/ has rendered.
QHttpServerResponse Tune(const QHttpServerRequest &request)
{
    OpenRecordings();
    const QResource file(u":/assets/sounds/"_s + QFileInfo(request.url().path()).fileName());
    if (!file.isValid())
        return QHttpServerResponse(QHttpServerResponse::StatusCode::NotFound);
    return { "audio/ogg", file.uncompressedData() };
}

const Pages pages({ { "cityMusic", "music/", Tune } });

}
