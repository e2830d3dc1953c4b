#pragma once

#include <QByteArray>
#include <QString>

#include <map>

// What the game loads while it runs: pictures, sounds and texts, packed as a .tar.gz. Nothing in it is
// program.
class Bundles {
public:
    using Files = std::map<QString, QByteArray>; // by their paths in it

    // Throws when it is cut, damaged or too large.
    static Files Open(const QByteArray &bundle);

    // From now on the game finds a picture ("avatars/50") or sound ("sounds/spring") under this name, before
    // one of its own.
    static void Add(const QString &name, const QByteArray &content);
    static QByteArray Find(const QString &name); // null for an unknown one
};
