#include "Sounds.h"

#include "platform/Clock.h"

#include <QDateTime>
#include <QHash>
#include <QStringList>

#include <algorithm>
#include <utility>
#include <vector>

using namespace Qt::StringLiterals;

namespace {

constexpr int Remembered = 100;

QStringList played;
QHash<QString, float> groupVolumes;

void Remember(const QString &clip)
{
    if (played.size() == Remembered)
        played.removeFirst();
    played.append(clip);
}

}

struct SoundSource::Voice {
    QString group;
    QString clip;
    float volume = 1;
    bool loops = false;
};

SoundSource::SoundSource(const QString &group) : voice(std::make_unique<Voice>())
{
    voice->group = group;
}

SoundSource::~SoundSource() = default;

void SoundSource::SetClip(const QString &clip, float volume, bool loops)
{
    voice->clip = clip;
    voice->volume = volume;
    voice->loops = loops;
}

void SoundSource::Play()
{
    Remember(voice->clip);
}

void SoundSource::Stop() {}

void SoundSource::PlayOnce(const QString &clip, float volume)
{
    Remember(clip);
}

bool SoundSource::IsPlaying() const
{
    return false;
}

void Sounds::SetGroupVolume(const QString &group, float decibels)
{
    groupVolumes[group] = decibels;
}

float Sounds::GroupVolume(const QString &group)
{
    return groupVolumes.value(group);
}

QStringList Sounds::TakePlayed()
{
    return std::exchange(played, {});
}
