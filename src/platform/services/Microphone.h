#pragma once

#include <functional>
#include <span>
#include <vector>

// What the player says, in one channel, as loud as 1. It is heard on the main thread, by one listener at a time,
// and by nobody before the player has said yes.
class Microphone {
public:
    static bool Exists();
    static bool IsAllowed();
    static void AskToAllow(std::function<void(bool allowed)> answered); // at once when he has said yes before

    // False without a device or a yes.
    static bool Start(int rate, std::function<void(std::span<const float> samples)> heard);
    static void Stop();
    static bool IsOpen(); // not any more when it has been pulled out

    // Takes the place of the device in tests: silence follows these samples. A rate of 0 is a machine without one.
    static void Script(std::vector<float> samples, int rate);

    // How the game asks the player. Where it can't, the answer is no.
    static inline std::function<void(std::function<void(bool yes)> answered)> question;
};
