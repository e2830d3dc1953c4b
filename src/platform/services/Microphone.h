#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

// What the player says, in one channel, as loud as 1. It is heard on the main thread, by any number of
// listeners at once, and by nobody before the player has said yes.
class Microphone {
public:
    using Heard = std::function<void(std::span<const float> samples)>;
    using Listening = std::shared_ptr<void>; // for as long as it is kept

    static bool Exists();
    static int LowestRate(); // of the device; 0 without one
    static bool IsAllowed();
    static void AskToAllow(std::function<void(bool allowed)> answered); // at once when he has said yes before

    // Null without a device or a yes.
    static Listening Listen(int rate, Heard heard);
    static bool IsOpen(); // not any more when it has been pulled out, until somebody listens anew
    static void Stop();   // for everybody

    // Takes the place of the device in tests: silence follows these samples. A rate of 0 is a machine without
    // one.
    static void Script(std::vector<float> samples, int rate);

    // How the game asks the player. Where it can't, the answer is no.
    static inline std::function<void(std::function<void(bool yes)> answered)> question;
};
