#pragma once

#include "platform/records/Enumeration.h"

NAMED_ENUM(AudioQuality, int, Low, Medium, High)
NAMED_ENUM(FrameSize, int, Tiny, Small, Medium, Large)
NAMED_ENUM(NoiseSuppressionLevels, int, Disabled, Low, Moderate, High)
NAMED_ENUM(VadSensitivityLevels, int, Low, Medium, High)
NAMED_ENUM(EchoSuppressionLevels, int, Disabled, Low, Moderate, High)

// How voices are recorded and sent. Changes apply to the next voice chat.
struct VoiceSettings {
    static constexpr int Rate = 48000; // of all transmitted samples

    bool ForwardErrorCorrection = true; // each frame can restore a lost one before it
    AudioQuality Quality = AudioQuality::Medium;
    ::FrameSize FrameSize = ::FrameSize::Medium;
    NoiseSuppressionLevels NoiseSuppression = NoiseSuppressionLevels::Moderate;
    VadSensitivityLevels VadSensitivity = VadSensitivityLevels::Medium;
    EchoSuppressionLevels EchoSuppression = EchoSuppressionLevels::Moderate;

    int SamplesInFrame() const { return Rate / 400 << int(FrameSize); } // 2.5 to 20 milliseconds
    int BitRate() const { return 16000 + 12000 * int(Quality); }

    static VoiceSettings &Instance()
    {
        static VoiceSettings settings;
        return settings;
    }
};
