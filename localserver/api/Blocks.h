#pragma once

#include <QString>

namespace Server {

// Players who have been blocked by another one.
class Blocks {
public:
    static bool Has(const QString &player, const QString &blocked);
    static void Lift(const QString &player, const QString &blocked);
};

}
