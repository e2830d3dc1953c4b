#include "VoicePlayback.h"

using namespace Qt::StringLiterals;

VoicePlayback::VoicePlayback()
    : sound(u"voices"_s, [stream = Stream](std::span<float> samples) { return stream->Give(samples); })
{
}

bool VoicePlayback::Hear(quint16 number, bool isLast, const QByteArray &frame)
{
    if (!Stream->Put(number, isLast, frame))
        return false;
    if (Stream->IsUnheard())
        sound.Play();
    return true;
}

void VoicePlayback::SetVolume(float now)
{
    if (std::exchange(volume, now) != now)
        sound.SetVolume(now);
}

#include "moc_VoicePlayback.cpp"
