#include "Sounds.h"

#include "Bundles.h"

#include "SoundMixer.h"
#include "SoundThread.h"
#include "platform/Clock.h"

#include <QResource>
#include <QStringList>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

using namespace Qt::StringLiterals;

static void OpenRecordings() // Q_INIT_RESOURCE doesn't work inside a namespace
{
    static bool open = false;
    if (!std::exchange(open, true))
        Q_INIT_RESOURCE(sounds);
}

namespace {

constexpr int Remembered = 100;

QStringList played;
QHash<QString, float> groupVolumes;

struct Recording {
    QByteArray content;
    float seconds = 0;
};

Recording Find(const QString &clip)
{
    static QHash<QString, Recording> known;
    const auto found = known.constFind(clip);
    if (found != known.constEnd())
        return *found;
    OpenRecordings();
    const QResource file(u":/assets/sounds/"_s + clip + u".ogg"_s);
    const QByteArray loaded = Bundles::Find(u"sounds/"_s + clip);
    const QByteArray content = loaded.isNull() ? file.uncompressedData() : loaded;
    if (content.isEmpty())
        qWarning("unknown sound \"%s\"", qPrintable(clip));
    return *known.insert(clip, { content, SoundFile::Seconds(content) });
}

void Remember(const QString &clip)
{
    if (played.size() == Remembered)
        played.removeFirst();
    played.append(clip);
}

void Send(std::function<void(SoundMixer &)> job)
{
    if (!Sounds::silent)
        SoundThread::Run(std::move(job));
    else if (Sounds::listener)
        job(*Sounds::listener);
}

quint64 NewId()
{
    static quint64 last = 0;
    return ++last;
}

// A started sound. Its end is calculated from the clock, so that it doesn't depend on a sound device.
struct Sounding {
    quint64 id = 0;
    qint64 begins = 0, ends = 0;
    float seconds = 0;
    qint64 pausedAt = 0;

    bool IsOver() const
    {
        const qint64 now = Clock::Monotonic();
        return now < begins || now >= ends;
    }
};

Sounding Start(const QString &group, const QString &clip, float volume, bool loops,
               const Recording &recording = {})
{
    Remember(clip);
    const auto [content, seconds] = recording.content.isEmpty() ? Find(clip) : recording;
    const quint64 id = NewId();
    Send([sound = SoundMixer::Sound{ id, content, group, volume, loops }](SoundMixer &mixer) {
        mixer.Play(sound);
    });
    const qint64 now = Clock::Monotonic();
    return { id, now, loops ? std::numeric_limits<qint64>::max() : now + qint64(seconds * 1000), seconds };
}

void End(Sounding &sounding)
{
    if (sounding.pausedAt || !sounding.IsOver())
        Send([id = sounding.id](SoundMixer &mixer) { mixer.Stop(id); });
    sounding = {};
}

}

struct SoundSource::Voice {
    QString group;
    QString clip;
    float volume = 1;
    bool loops = false;
    Recording recording; // replaces a built-in clip of this name
    Sounding longOne;
    std::vector<Sounding> shortOnes;
};

SoundSource::SoundSource(const QString &group) : voice(std::make_unique<Voice>())
{
    voice->group = group;
}

SoundSource::~SoundSource()
{
    End(voice->longOne);
}

void SoundSource::SetClip(const QString &clip, float volume, bool loops)
{
    if (voice->longOne.pausedAt)
        End(voice->longOne);
    voice->clip = clip;
    voice->volume = volume;
    voice->loops = loops;
    voice->recording = {};
}

void SoundSource::SetRecording(const QString &name, const QByteArray &wav)
{
    SetClip(name);
    voice->recording = { wav, SoundFile::Seconds(wav) };
}

void SoundSource::Play()
{
    Sounding &paused = voice->longOne;
    if (const qint64 since = std::exchange(paused.pausedAt, 0)) {
        const qint64 waited = Clock::Monotonic() - since;
        paused.begins += waited;
        if (!voice->loops)
            paused.ends += waited;
        return Send([id = paused.id](SoundMixer &mixer) { mixer.Pause(id, false); });
    }
    End(voice->longOne);
    voice->longOne = Start(voice->group, voice->clip, voice->volume, voice->loops, voice->recording);
}

void SoundSource::Pause()
{
    if (voice->longOne.pausedAt || voice->longOne.IsOver())
        return;
    voice->longOne.pausedAt = Clock::Monotonic();
    Send([id = voice->longOne.id](SoundMixer &mixer) { mixer.Pause(id, true); });
}

void SoundSource::Stop()
{
    End(voice->longOne);
    std::ranges::for_each(voice->shortOnes, End);
    voice->shortOnes.clear();
}

void SoundSource::PlayOnce(const QString &clip)
{
    std::erase_if(voice->shortOnes, [](const Sounding &each) { return each.IsOver(); });
    voice->shortOnes.push_back(Start(voice->group, clip, 1, false));
}

bool SoundSource::IsPlaying() const
{
    return (!voice->longOne.pausedAt && !voice->longOne.IsOver()) ||
           !std::ranges::all_of(voice->shortOnes, [](const Sounding &each) { return each.IsOver(); });
}

LiveSound::LiveSound(const QString &group, Give give) : id(NewId()), group(group), give(std::move(give)) {}

LiveSound::~LiveSound()
{
    Send([id = id](SoundMixer &mixer) { mixer.Stop(id); });
}

void LiveSound::Play()
{
    Send([sound = SoundMixer::Sound{ .id = id, .group = group, .volume = volume, .live = give }](
             SoundMixer &mixer) { mixer.Play(sound); });
}

void LiveSound::SetVolume(float now)
{
    volume = now;
    Send([=, id = id](SoundMixer &mixer) { mixer.SetVolume(id, now); });
}

float SoundSource::Seconds() const
{
    return voice->longOne.IsOver() ? 0 : float(Clock::Monotonic() - voice->longOne.begins) / 1000;
}

float SoundSource::Position() const
{
    const Sounding &sound = voice->longOne;
    const qint64 now = sound.pausedAt ? sound.pausedAt : Clock::Monotonic();
    return sound.seconds > 0 ? std::fmod(float(now - sound.begins) / 1000 / sound.seconds, 1.0f) : 0;
}

float Sounds::MusicBand(int band)
{
    return SoundMixer::MusicBand(band);
}

void Sounds::SetGroupVolume(const QString &group, float decibels)
{
    groupVolumes[group] = decibels;
    Send([=](SoundMixer &mixer) { mixer.SetGroupVolume(group, decibels); });
}

float Sounds::GroupVolume(const QString &group)
{
    return groupVolumes.value(group);
}

QStringList Sounds::TakePlayed()
{
    return std::exchange(played, {});
}
