#include "localserver/Pages.h"

#include <QFile>

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

// What assets/art/bundles.py has packed.
QHttpServerResponse Bundle(const QHttpServerRequest &request)
{
    QFile file(u':' + QString(request.url().path()));
    if (!file.open(QIODevice::ReadOnly))
        return QHttpServerResponse(QHttpServerResponse::StatusCode::NotFound);
    return { "application/gzip", file.readAll() };
}

const Pages pages({ { "contentBundle", "bundles/", Bundle } });

}
