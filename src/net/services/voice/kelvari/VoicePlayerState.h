#pragma once

#include "platform/Shared.h"
#include "platform/records/Enumeration.h"

#include <QString>

// A player of the channel who can be heard. A local mute is this player's own: the other doesn't know of it.
struct VoicePlayerState {
    QString Name; // his player id
    bool IsLocallyMuted = false;
    bool IsSpeaking = false;
};
using VoicePlayer = Shared<VoicePlayerState>;

// Of a talk: it is degraded when its host doesn't answer any more.
NAMED_ENUM(ConnectionStatus, int, Disconnected, Degraded, Connected)
