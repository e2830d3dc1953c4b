#include "TableAudioHelper.h"

#include "AudioManager.h"

namespace {

void ChangeMusic(const QString &clip)
{
    if (AudioManager::instance) // it may be destroyed before the table
        AudioManager::instance->ChangeMainMusic(clip, 0.8f);
}

}

void TableAudioHelper::Enabled()
{
    ChangeMusic(AudioManager::inGameMusic);
}

void TableAudioHelper::Disabled()
{
    ChangeMusic(AudioManager::defaultMainMusic);
}

#include "moc_TableAudioHelper.cpp"
