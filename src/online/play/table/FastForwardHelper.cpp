#include "FastForwardHelper.h"

#include "OnlineHokmHelper.h"
#include "platform/GameTime.h"
#include "stage/audio/AudioManager.h"

void FastForwardHelper::SetFastForward()
{
    static constexpr float Speeds[] = { 1, 3, 7 };
    arrows = arrows % 3 + 1;
    GameTime::SetScale(Speeds[arrows - 1]);
}

void FastForwardHelper::ResetFastForward()
{
    arrows = 1;
    GameTime::SetScale(1);
}

// Spectators hear that the live game begins.
void FastForwardHelper::Disabled()
{
    ResetFastForward();
    if (OnlineHokmHelper::CheckIsVisitor())
        AudioManager::instance->PlayAudioEffect(AudioManager::match);
}

#include "moc_FastForwardHelper.cpp"
