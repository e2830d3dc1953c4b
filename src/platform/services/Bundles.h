#pragma once

#include <QByteArray>
#include <QString>

#include <map>

// Pictures, sounds and texts that are downloaded while the game runs, as a .tar.gz. They contain no code.
class Bundles {
public:
    using Files = std::map<QString, QByteArray>; // by path

    // Throws if it is incomplete, damaged or too large.
    static Files Open(const QByteArray &bundle);

    // Makes a picture ("avatars/50") or sound ("sounds/spring") available under this name. It replaces a
    // built-in one.
    static void Add(const QString &name, const QByteArray &content);
    static QByteArray Find(const QString &name); // null if unknown
};
