#pragma once

#include "platform/records/Enumeration.h"

#include <QString>

#include <span>

NAMED_ENUM(CommTriggerTarget, int, Room, Player, Self)
NAMED_ENUM(CommActivationMode, int, None, VoiceActivation, PushToTalk, Open)

// Decides what of the player's voice is sent, and to whom. Silence never is.
class BroadcastTrigger {
public:
    CommTriggerTarget ChannelType = CommTriggerTarget::Room;
    QString PlayerId; // who hears him, when the target is one player
    CommActivationMode Mode = CommActivationMode::Open;
    bool IsPushed = false; // the key of push-to-talk

    // The next frame that the microphone has heard, while the others were that loud.
    bool Passes(std::span<const float> frame, float others);
    bool IsUserActivated() const { return framesLeft > 0; }
    void Close() { framesLeft = 0; }

private:
    float Threshold(float others) const;

    float noise = 0.01f; // the quietest that was heard lately
    int framesLeft = 0;  // a word isn't cut at its quiet end
};

// From 0 to 1.
float Loudness(std::span<const float> samples);
