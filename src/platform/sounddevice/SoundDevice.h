#pragma once

#include <QtGlobal>

#include <functional>
#include <span>

// The machine's loudspeaker. It is a library of its own, because loading what it needs takes longer than the
// rest of the game's start; it is loaded with the first sound.
class SoundDevice {
public:
    // Gives the next samples, 44100 times a second for left and right.
    using Mix = std::function<void(std::span<qint16> samples)>;

    virtual ~SoundDevice() = default;
    virtual void Resume() = 0;
    virtual void Pause() = 0;
};

// Null where there is none. It is used, and asks for samples, on the thread that opens it.
extern "C" Q_DECL_EXPORT SoundDevice *OpenSoundDevice(const SoundDevice::Mix &mix);
