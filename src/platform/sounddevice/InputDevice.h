#pragma once

#include <QtGlobal>

#include <functional>
#include <span>

// The machine's microphone, in the library of the loudspeaker.
class InputDevice {
public:
    using Hear = std::function<void(std::span<const float> samples)>; // of one channel, as loud as 1

    virtual ~InputDevice() = default;
    virtual int Rate() const = 0;
    virtual bool IsOpen() const = 0; // until it is pulled out
};

extern "C" Q_DECL_EXPORT bool HasInputDevice();
extern "C" Q_DECL_EXPORT int LowestInputRate(); // 0 without a device
// At this rate where the device can, else at its own. Null where there is none. It calls back on the thread
// that opens it.
extern "C" Q_DECL_EXPORT InputDevice *OpenInputDevice(int rate, const InputDevice::Hear &hear);
