#pragma once

#include "platform/records/Record.h"

namespace Server {

// Something that a player has for a number of days.
struct Subscription {
    int type = 0;
    qint64 until = 0; // seconds since 1970

    static Subscription Of(const QString &player, const QString &kind);
    void Save(const QString &player, const QString &kind) const;
    int Days() const; // days left, rounded up
    void Extend(int days);
    void Fields(auto &list) { list("type", type)("until", until); }
};

}
