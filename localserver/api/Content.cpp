#include "localserver/Pages.h"

#include <QDir>
#include <QFile>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

// Serves what assets/art/bundles.py has packed.
QHttpServerResponse Bundle(const QHttpServerRequest &request)
{
    const QString path = QDir::cleanPath(request.url().path()); // ".." could lead out of the folder
    QFile file(u':' + path);
    if (!path.startsWith(u"/bundles/"_s) || !file.open(QIODevice::ReadOnly))
        return QHttpServerResponse(QHttpServerResponse::StatusCode::NotFound);
    return { "application/gzip", file.readAll() };
}

const Pages pages({ { "contentBundle", "bundles/", Bundle } });

}
