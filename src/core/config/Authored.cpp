#include "Authored.h"

#include <QFile>

#include <stdexcept>

using namespace Qt::StringLiterals;

QString Authored(const QString &name)
{
    QFile file(u":/assets/config/%1.json"_s.arg(name));
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error(name.toStdString() + ".json is missing");
    return QString::fromUtf8(file.readAll());
}
