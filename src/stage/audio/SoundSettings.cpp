#include "SoundSettings.h"

#include "AudioManager.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Toggle.h"

using namespace Qt::StringLiterals;

void SoundSettings::Created()
{
    On(music, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnMusic(); });
    On(effects, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnEffects(); });
}

void SoundSettings::Enabled()
{
    music->SetQuietly(Preferences::Int(u"music"_s, 1) == 0);
    effects->SetQuietly(Preferences::Int(u"effects"_s) == 0);
}

#include "moc_SoundSettings.cpp"
