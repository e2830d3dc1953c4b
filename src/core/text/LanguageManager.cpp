#include "LanguageManager.h"

#include "core/config/VexaPaySettings.h"
#include "core/store/PlayerData.h"
#include "look/Language.h"
#include "platform/services/Preferences.h"

using namespace Qt::StringLiterals;

// Builds for foreign stores start in English.
bool LanguageManager::IsFarsi()
{
    const QString stored = Preferences::Text(u"lan"_s);
    return stored.isEmpty() ? !VexaPaySettings::IsForeignStore() : stored == u"fa"_s;
}

void LanguageManager::SetLanguage()
{
    const bool farsi = IsFarsi();
    PlayerData::Save(u"lan"_s, farsi ? u"fa"_s : u"en"_s);
    Language::SetFarsi(farsi);
}

void LanguageManager::ChangeLanguage()
{
    PlayerData::Save(u"lan"_s, IsFarsi() ? u"en"_s : u"fa"_s);
    SetLanguage();
}

void LanguageManager::SetLanguageForReview()
{
    PlayerData::Save(u"lan"_s, u"en"_s);
    SetLanguage();
}
