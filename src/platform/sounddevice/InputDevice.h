#pragma once

#include <QtGlobal>

#include <functional>
#include <span>

// The microphone. Part of the sound device's library.
class InputDevice {
public:
    using Hear = std::function<void(std::span<const float> samples)>; // mono, between -1 and 1

    virtual ~InputDevice() = default;
    virtual int Rate() const = 0;
    virtual bool IsOpen() const = 0; // false once it was unplugged
};

extern "C" Q_DECL_EXPORT bool HasInputDevice();
extern "C" Q_DECL_EXPORT int LowestInputRate(); // 0 if there is no device
// Uses this rate if the device supports it, otherwise the device's own. Returns null if there is none. Calls
// back on the thread that has opened it.
extern "C" Q_DECL_EXPORT InputDevice *OpenInputDevice(int rate, const InputDevice::Hear &hear);
