// The music of a city.

#include "CityManager.h"
#include "CityUIManager.h"
#include "look/Phrase.h"
#include "music/CityMusicsController.h"
#include "music/MusicManager.h"
#include "music/MusicPlayerHelper.h"
#include "stage/LazyScreen.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void CityManager::ConnectMusic()
{
    const auto player = MusicPlayerHelper::instance;
    On(player, &MusicPlayerHelper::Loaded, [this, player] {
        if (panel->ActiveSelf())
            player->Play();
    });
    On(player, &MusicPlayerHelper::TimeElapsed,
       [](float share) { CityMusicsController::instance->heard = share; });
    On(player, &MusicPlayerHelper::Ended, [this] {
        BackToPlayingFromPreview();
        CityMusicsController::instance->ReloadMusicsController();
    });
    On(player, &MusicPlayerHelper::Failed, [this](const QString &) {
        CityUIManager::instance->ShowNotificationPopupUI(Phrase::WentWrong);
        BackToPlayingFromPreview();
        CityMusicsController::instance->ReloadMusicsController();
    });
}

void CityManager::PlayCityMusic()
{
    if (selectedMusicID >= 0 && MusicUtil::GetMusicByID(selectedMusicID))
        return PlayMusic(selectedMusicID, false);
    playingMusicPreviewID = -1;
    MusicPlayerHelper::instance->Dispose();
    AudioManager::instance->ChangeMainMusic(AudioManager::cityMainMusic, 0.75f);
}

// On a tour of random cities, only the preview is played.
void CityManager::PlayMusic(int id, bool isPreview)
{
    const Music *music = MusicUtil::GetMusicByID(id);
    if (!music) {
        qWarning("Music Not Found For Play PreViewBool : %s", isPreview ? "True" : "False");
        return;
    }
    playingMusicPreviewID = isPreview ? id : -1;
    const auto player = MusicPlayerHelper::instance;
    player->Dispose();
    player->loop = !isPreview;
    player->Load(isPreview || (isRandomCity && isVisitor) ? music->previewFileUrl : music->fileUrl);
}

void CityManager::BackToPlayingFromPreview()
{
    if (playingMusicPreviewID >= 0)
        PlayCityMusic();
}
