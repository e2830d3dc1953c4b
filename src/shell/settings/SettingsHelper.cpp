#include "SettingsHelper.h"

#include "core/text/LanguageManager.h"
#include "look/Label.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Toggle.h"
#include "player/GameManager.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

void SettingsHelper::Created()
{
    On(music, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnMusic(); });
    On(effects, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnEffects(); });
    language.Do([](Button &button) { button.AddClick([] { LanguageManager::ChangeLanguage(); }); });
    instagram.Do([](Button &button) { button.AddClick([] { GameManager::instance->OpenInstagramUrl(); }); });
    contact.Do([](Button &button) { button.AddClick([] { GameManager::instance->OpenContactUs(); }); });
    version.Do([](Label &label) { label.SetText(AppInfo::Version()); });
}

void SettingsHelper::Enabled()
{
    music->SetQuietly(Preferences::Int(u"music"_s, 1) == 0);
    effects->SetQuietly(Preferences::Int(u"effects"_s) == 0);
    instagram.SetActive(!GameManager::GetInstagramLink().isEmpty());
    contact.SetActive(!GameManager::AdminTelegramUrl().isEmpty());
    const QString id = Preferences::Text(u"client_id"_s);
    account.SetActive(!id.isEmpty());
    clientId.Do([&](Label &label) { label.SetText(id); });
}

#include "moc_SettingsHelper.cpp"
