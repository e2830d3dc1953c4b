#pragma once

#include <QString>

namespace Server {

// Whom a player keeps away from himself.
class Blocks {
public:
    static bool Has(const QString &player, const QString &blocked);
    static void Lift(const QString &player, const QString &blocked);
};

}
