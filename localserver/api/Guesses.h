#pragma once

#include <QString>

namespace Server {

// Limits guessing of codes: after some wrong ones, the waiting time doubles with each, up to a day. `whose`
// names what is guessed at, or the player who guesses.
class Guesses {
public:
    static void Check(const QString &whose); // throws a Refusal if it's too early for another try
    // The operation mustn't throw afterwards: the count would be rolled back.
    static void AddWrong(const QString &whose);
    static void Forget(const QString &whose);
};

}
