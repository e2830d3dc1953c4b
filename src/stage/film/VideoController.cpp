#include "VideoController.h"

#include "platform/services/Bundles.h"
#include "platform/ui/RawImage.h"
#include "platform/ui/Slider.h"
#include "server/settings/ServerAddress.h"

#include <algorithm>

VideoController::VideoController(QQuickItem *parent)
    : SceneObject(parent),
      video({ .prepared = [this] { Guarded(this, [this] { Prepared(); }); },
              .pictured = [this](const QImage &picture) { Guarded(this, [&] { screen->Show(picture); }); },
              .ended = [this] { Guarded(this, [this] { Ended(); }); },
              .failed =
                  [this](const QString &why) {
                      qWarning("a video can't be played: %s", qPrintable(why));
                      video.Close();
                      emit OnError();
                  } })
{
    changes[0] = looping.addNotifier([this] { video.SetLooping(looping); });
    changes[1] = muted.addNotifier([this] { video.SetVolume(muted ? 0 : volume); });
}

void VideoController::Created()
{
    presenter.Do(
        [this](Slider &slider) { On(Ref(&slider), &Slider::Moved, [this](float share) { Seek(share); }); });
}

void VideoController::PrepareForUrl(const QString &newUrl)
{
    url = newUrl;
    clip.clear();
    Prepare();
}

void VideoController::PrepareForClip(const QString &newClip)
{
    clip = newClip;
    Prepare();
}

void VideoController::Prepare()
{
    playing = false;
    if (clip.isEmpty())
        video.Open(ServerAddress(url));
    else
        video.Open(Bundles::Find(clip));
}

void VideoController::Prepared()
{
    emit OnPrepared();
    if (startAfterPreparation)
        Play();
}

void VideoController::Play()
{
    if (!video.IsPrepared())
        return video.IsOpen() ? void() : Prepare();
    video.Play();
    playing = true;
    emit OnStartedPlaying();
}

void VideoController::Pause()
{
    video.Pause();
    playing = false;
}

void VideoController::Stop()
{
    video.Close();
    playing = false;
}

void VideoController::TogglePlayPause()
{
    playing ? Pause() : Play();
}

void VideoController::Seek(float fraction)
{
    video.Seek(std::clamp(fraction, 0.0f, 1.0f) * video.Seconds());
}

void VideoController::SetVolume(float newVolume)
{
    volume = newVolume;
    if (!muted)
        video.SetVolume(volume);
}

void VideoController::Ended()
{
    playing = video.IsPlaying();
    emit OnFinishedPlaying();
}

float VideoController::NormalizedTime() const
{
    return video.Seconds() > 0 ? std::clamp(video.Time() / video.Seconds(), 0.0f, 1.0f) : 0;
}

void VideoController::Update(float)
{
    presenter.Do([this](Slider &slider) { slider.SetQuietly(NormalizedTime()); });
    second = int(video.Time());
    length = Duration();
}

#include "moc_VideoController.cpp"
