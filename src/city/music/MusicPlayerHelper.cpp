#include "MusicPlayerHelper.h"

#include "platform/services/Bundles.h"
#include "platform/services/SoundFile.h"
#include "server/settings/ServerAddress.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int StallLimit = 30'000; // milliseconds without new data

SoundSource &Source()
{
    return AudioManager::instance->mainMusicAudioSource;
}

}

void MusicPlayerHelper::Load(const QString &url)
{
    isLoading = true;
    if (url.isEmpty())
        return Fail(u"[MusicPlayerHelper] Failed to load audio: it has no address"_s);
    Source().Stop();
    download = Web::Send({ .url = ServerAddress(url), .stallTimeout = StallLimit },
                         [this, life = Ref(this), url, mine = ++asked](const WebResponse &answer) {
                             if (life && mine == asked)
                                 Take(url, answer);
                         });
}

void MusicPlayerHelper::Take(const QString &url, const WebResponse &answer)
{
    if (answer.failure != WebFailure::None || answer.status != 200)
        return Fail(u"[MusicPlayerHelper] Failed to load audio: "_s +
                    (answer.reason.isEmpty() ? QString::number(answer.status) : answer.reason));
    if (SoundFile::Seconds(answer.body) <= 0)
        return Fail(u"[MusicPlayerHelper] Loaded AudioClip is null."_s);
    clip = url;
    Bundles::Add(u"sounds/"_s + url, answer.body);
    isLoading = false;
    emit Loaded();
}

void MusicPlayerHelper::Fail(const QString &why)
{
    isLoading = false;
    qWarning("%s", qPrintable(why));
    emit Failed(why);
}

void MusicPlayerHelper::Play()
{
    if (clip.isEmpty())
        return Fail(u"[MusicPlayerHelper] Cannot play: Audio not loaded or clip is null."_s);
    if (!isPaused)
        Source().SetClip(clip, 1, loop);
    Source().Play();
    isPlaying = true;
    isPaused = false;
    sinceTold = 1;
    emit PlayStarted();
}

void MusicPlayerHelper::Pause()
{
    if (!isPlaying)
        return;
    Source().Pause();
    isPlaying = false;
    isPaused = true;
    emit Paused();
}

void MusicPlayerHelper::Stop()
{
    if (isPlaying || isPaused)
        Source().Stop();
    isPlaying = isPaused = false;
    emit Stopped();
}

void MusicPlayerHelper::Dispose()
{
    Stop();
    ++asked;
    download.Cancel();
    isLoading = false;
    clip.clear();
}

void MusicPlayerHelper::Update(float seconds)
{
    if (!isPlaying)
        return;
    if (!loop && !Source().IsPlaying()) {
        isPlaying = false;
        emit Ended();
    } else if ((sinceTold += seconds) >= 1) {
        sinceTold = 0;
        emit TimeElapsed(Source().Position());
    }
}

#include "moc_MusicPlayerHelper.cpp"
