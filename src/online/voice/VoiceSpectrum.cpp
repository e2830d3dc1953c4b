#include "VoiceSpectrum.h"

#include "platform/Random.h"

void VoiceSpectrum::Started()
{
    for (const auto &image : images)
        image->setSize({ 1.2, qreal(Random::Int(5, 30)) });
}

#include "moc_VoiceSpectrum.cpp"
