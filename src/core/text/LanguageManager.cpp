#include "LanguageManager.h"

#include "core/state/PlayerData.h"
#include "look/Language.h"
#include "platform/Guarded.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

bool LanguageManager::IsFarsi()
{
    return Preferences::Text(u"lan"_s, u"fa"_s) == u"fa"_s;
}

void LanguageManager::SetLanguage()
{
    const bool farsi = IsFarsi();
    PlayerData::Save(u"lan"_s, farsi ? u"fa"_s : u"en"_s);
    Language::SetFarsi(farsi);
    if (SetLan)
        Guarded("SetLanguage", SetLan);
}

void LanguageManager::ChangeLanguage()
{
    PlayerData::Save(u"lan"_s, IsFarsi() ? u"en"_s : u"fa"_s);
    SetLanguage();
}
