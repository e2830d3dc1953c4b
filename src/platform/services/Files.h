#pragma once

#include <QByteArray>
#include <QString>

#include <optional>

// The game's own folder on the device. Names are relative to it and can't leave it.
class Files {
public:
    static std::optional<QByteArray> Read(const QString &name);
    // The whole new content or the old one, never half of each.
    static bool Write(const QString &name, const QByteArray &content);
    static bool Exists(const QString &name);
    static void Remove(const QString &name);
    static QStringList In(const QString &folder);
    static QString PathOf(const QString &name);
    // A file that can't be read is kept under another name, for whoever looks for the reason.
    static void SetAside(const QString &name);
    static void SetFolder(const QString &path);
};
