#pragma once

#include "platform/Shared.h"
#include "platform/records/Enumeration.h"

#include <QString>

// A player in the voice chat. IsLocallyMuted affects only this device, and the muted player isn't told.
struct VoicePlayerState {
    QString Name; // his player id
    bool IsLocallyMuted = false;
    bool IsSpeaking = false;
};
using VoicePlayer = Shared<VoicePlayerState>;

// The state of a voice chat. Degraded means that its host doesn't answer any more.
NAMED_ENUM(ConnectionStatus, int, Disconnected, Degraded, Connected)
