#pragma once

#include <functional>
#include <memory>
#include <span>
#include <vector>

// The player's voice: one channel, with samples between -1 and 1. Any number of listeners get it on the main
// thread, once the player has allowed it.
class Microphone {
public:
    using Heard = std::function<void(std::span<const float> samples)>;
    using Listening = std::shared_ptr<void>; // listening ends when it is destroyed

    static bool Exists();
    static int LowestRate(); // of the device; 0 if there is none
    static bool IsAllowed();
    static void AskToAllow(std::function<void(bool allowed)> answered); // at once if he has agreed before

    // Null if there is no device, or if it isn't allowed.
    static Listening Listen(int rate, Heard heard);
    static bool IsOpen(); // false after it was unplugged, until the next Listen()
    static void Stop();   // for all listeners

    // Replaces the device in tests: delivers these samples, and then silence. A rate of 0 means that there is
    // no device.
    static void Script(std::vector<float> samples, int rate);

    // Asks the player for permission. If unset, the answer is no.
    static inline std::function<void(std::function<void(bool yes)> answered)> question;
};
