#pragma once

#include <QtGlobal>

#include <functional>
#include <span>

// The loudspeaker. It is a separate library that is loaded for the first sound, because its dependencies take
// longer to load than the rest of the game.
class SoundDevice {
public:
    // Fills in the next stereo samples, at 44100 Hz.
    using Mix = std::function<void(std::span<qint16> samples)>;

    virtual ~SoundDevice() = default;
    virtual void Resume() = 0;
    virtual void Pause() = 0;
};

// Null if there is no device. Calls back on the thread that has opened it.
extern "C" Q_DECL_EXPORT SoundDevice *OpenSoundDevice(const SoundDevice::Mix &mix);
