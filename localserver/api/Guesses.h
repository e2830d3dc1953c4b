#pragma once

#include <QString>

namespace Server {

// Codes guessed by force: after the first wrong ones each takes twice as long as the one before; then there
// is none for a day. They count for what is guessed at, or for who guesses.
class Guesses {
public:
    static void Check(const QString &whose); // refuses one that comes too early
    // What is written of a wrong one has to be kept: the operation must not throw afterwards.
    static void AddWrong(const QString &whose);
    static void Forget(const QString &whose);
};

}
