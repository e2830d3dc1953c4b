#include "Files.h"

#include <QDir>
#include <QSaveFile>
#include <QStandardPaths>

#include <stdexcept>

using namespace Qt::StringLiterals;

namespace {

QString folder;

QDir Folder()
{
    if (folder.isEmpty())
        folder = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + u"/files"_s;
    return QDir(folder);
}

}

void Files::SetFolder(const QString &path)
{
    folder = path;
}

QString Files::PathOf(const QString &name)
{
    const QString clean = QDir::cleanPath(name);
    if (clean.isEmpty() || QDir::isAbsolutePath(clean) || clean == u".."_s || clean.startsWith(u"../"_s))
        throw std::invalid_argument("a file's name can't leave the game's folder");
    return Folder().filePath(clean);
}

std::optional<QByteArray> Files::Read(const QString &name)
{
    QFile file(PathOf(name));
    if (!file.open(QIODevice::ReadOnly))
        return std::nullopt;
    return file.readAll();
}

bool Files::Write(const QString &name, const QByteArray &content)
{
    const QString path = PathOf(name);
    QDir().mkpath(QFileInfo(path).path());
    QSaveFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(content) == content.size() && file.commit();
}

bool Files::Exists(const QString &name)
{
    return QFile::exists(PathOf(name));
}

void Files::Remove(const QString &name)
{
    QFile::remove(PathOf(name));
}

QStringList Files::In(const QString &name)
{
    return QDir(PathOf(name)).entryList(QDir::Files, QDir::Name);
}

void Files::SetAside(const QString &name)
{
    const QString path = PathOf(name), kept = path + u".damaged"_s;
    QFile::remove(kept);
    if (QFile::rename(path, kept))
        qWarning("%s can't be used; it is kept as %s.damaged", qPrintable(name), qPrintable(name));
}
