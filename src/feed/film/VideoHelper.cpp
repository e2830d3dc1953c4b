#include "VideoHelper.h"

#include "VideoController.h"
#include "core/util/StringExtensionsUtil.h"
#include "feed/CinemaManager.h"
#include "platform/services/Sounds.h"
#include "platform/ui/RawImage.h"
#include "stage/Later.h"

using namespace Qt::StringLiterals;

namespace {

constexpr float Silence = -80; // decibels

}

void VideoHelper::Show()
{
    panel->SetActive(true);
    if (std::exchange(listened, controller) == controller)
        return;
    On(controller, &VideoController::OnPrepared, [this] { OnVideoPrepared(); });
    On(controller, &VideoController::OnError, [this] {
        pinned.clear();
        ClosePlayer();
        CinemaManager::TellFailure();
    });
    On(controller, &VideoController::OnFinishedPlaying, [this] { OnVideoFinished(); });
}

void VideoHelper::LoadVideo(const QString &url, int id)
{
    Show();
    pinned.clear();
    _playingVideoId = id;
    loading = true;
    controller->muted = Sounds::GroupVolume(u"effects"_s) <= Silence; // the player wants it quiet
    controller->SetPlaybackSpeed(1);
    controller->screen->Show(QImage());
    controller->PrepareForUrl(url);
    Introduce({});
}

void VideoHelper::Introduce(const VexaCinemaContent &film)
{
    titleEn = film.TitleEn;
    titleFa = film.TitleFa;
    likes = film.Id ? StringExtensionsUtil::FormatNumber(film.LikeCount) : QString();
    views = film.Id ? StringExtensionsUtil::FormatNumber(film.SeenCount) : QString();
}

void VideoHelper::SetupPlayer(const QString &url)
{
    if (pinned != url || !controller || !controller->IsPrepared()) {
        LoadVideo(url, -1);
        pinned = url;
        return;
    }
    Show();
    controller->Seek(0);
    controller->Play();
    MuteMusic(controller->HasSound());
}

void VideoHelper::OnVideoPrepared()
{
    loading = false;
    MuteMusic(controller->HasSound());
}

void VideoHelper::OnVideoFinished()
{
    const int id = std::exchange(_playingVideoId, -1);
    if (id >= 0 && OnVideoDone)
        OnVideoDone(id);
}

// Nothing goes on behind it.
void VideoHelper::ClosePlayer()
{
    MuteMusic(false);
    loading = false;
    _playingVideoId = -1;
    panel->SetActive(false);
    if (!controller)
        return;
    if (!pinned.isEmpty() && controller->IsPrepared())
        return controller->Pause();
    controller->Stop();
    controller->screen->Show(QImage());
}

void VideoHelper::DropPinned()
{
    if (!std::exchange(pinned, QString()).isEmpty())
        ClosePlayer();
}

void VideoHelper::MuteMusic(bool mute)
{
    if (std::exchange(isMusicMuted, mute) == mute)
        return;
    if (mute)
        musicVolume = Sounds::GroupVolume(u"music"_s);
    Sounds::SetGroupVolume(u"music"_s, mute ? Silence : musicVolume);
}

#include "moc_VideoHelper.cpp"
