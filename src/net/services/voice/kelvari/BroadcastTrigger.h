#pragma once

#include "platform/records/Enumeration.h"

#include <QString>

#include <span>

NAMED_ENUM(CommTriggerTarget, int, Room, Player, Self)
NAMED_ENUM(CommActivationMode, int, None, VoiceActivation, PushToTalk, Open)

// Decides which part of the player's voice is sent, and to whom. Silence isn't sent.
class BroadcastTrigger {
public:
    CommTriggerTarget ChannelType = CommTriggerTarget::Room;
    QString PlayerId; // the only receiver, if the target is a player
    CommActivationMode Mode = CommActivationMode::Open;
    bool IsPushed = false; // the push-to-talk key is held

    // Whether to send the microphone's next frame. `others` is the loudness of the other players meanwhile.
    bool Passes(std::span<const float> frame, float others);
    bool IsUserActivated() const { return framesLeft > 0; }
    void Close() { framesLeft = 0; }

private:
    float Threshold(float others) const;

    float noise = 0.01f; // the lowest loudness in the last time
    int framesLeft = 0;  // continues after a loud frame, so that words aren't cut off
};

// From 0 to 1.
float Loudness(std::span<const float> samples);
