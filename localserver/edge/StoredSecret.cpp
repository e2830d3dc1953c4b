#include "StoredSecret.h"

#include <QDir>
#include <QSaveFile>

QByteArray StoredSecret(const QString &file, const std::function<bool(const QByteArray &)> &fits,
                        const std::function<QByteArray()> &make)
{
    if (EdgeFolder.isEmpty())
        return make();
    const QString path = QDir(EdgeFolder).filePath(file);
    if (QFile kept(path); kept.open(QFile::ReadOnly)) {
        const QByteArray secret = kept.readAll();
        if (fits(secret))
            return secret;
    }
    const QByteArray secret = make();
    QSaveFile fresh(path);
    if (!fresh.open(QFile::WriteOnly) || !fresh.setPermissions(QFile::ReadOwner | QFile::WriteOwner) ||
        fresh.write(secret) < 0 || !fresh.commit())
        qWarning("%s can't be written: %s", qPrintable(path), qPrintable(fresh.errorString()));
    return secret;
}
