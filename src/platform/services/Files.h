#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// The game's own folder. Names are relative to it, and can't refer to files outside.
class Files {
public:
    static std::optional<QByteArray> Read(const QString &name);
    // Atomic: after a crash, the file has either the old or the new content.
    static bool Write(const QString &name, const QByteArray &content);
    static bool Exists(const QString &name);
    static void Remove(const QString &name);
    static QStringList In(const QString &folder);
    static QString PathOf(const QString &name);
    // Renames a damaged file, so that it can be examined.
    static void SetAside(const QString &name);
    static void SetFolder(const QString &path);
};
