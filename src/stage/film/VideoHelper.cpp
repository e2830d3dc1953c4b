#include "VideoHelper.h"

#include "VideoController.h"
#include "look/Phrase.h"
#include "platform/services/Sounds.h"
#include "platform/ui/RawImage.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"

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
        Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    });
    On(controller, &VideoController::OnFinishedPlaying, [this] { OnVideoFinished(); });
}

void VideoHelper::LoadVideo(const QString &url, int id, const About &about)
{
    Show();
    pinned.clear();
    _playingVideoId = id;
    loading = true;
    controller->muted = Sounds::GroupVolume(u"effects"_s) <= Silence; // the player has muted all effects
    controller->SetPlaybackSpeed(1);
    controller->screen->Show(QImage());
    controller->PrepareForUrl(url);
    titleEn = about.title.en;
    titleFa = about.title.fa;
    likes = about.likes;
    views = about.views;
}

void VideoHelper::SetupPlayer(const QString &url)
{
    if (pinned != url || !controller || !controller->IsPrepared()) {
        LoadVideo(url, -1, {});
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

// The music and the player's screen return to normal.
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
