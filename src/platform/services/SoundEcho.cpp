#include "SoundEcho.h"

#include "SoundFile.h"

namespace {

constexpr size_t MaxSamples = SoundFile::Rate; // limit if nobody takes the samples

}

SoundEcho::SoundEcho()
{
    const std::lock_guard lock(guard);
    listener = this;
}

SoundEcho::~SoundEcho()
{
    const std::lock_guard lock(guard);
    if (listener == this)
        listener = nullptr;
}

std::vector<float> SoundEcho::Take()
{
    const std::lock_guard lock(guard);
    return std::exchange(heard, {});
}

void SoundEcho::Add(std::span<const qint16> samples)
{
    const std::lock_guard lock(guard);
    if (!listener)
        return;
    if (listener->heard.size() > MaxSamples)
        listener->heard.clear();
    for (size_t i = 0; i + 1 < samples.size(); i += 2)
        listener->heard.push_back(float(samples[i] + samples[i + 1]) / 65536);
}
