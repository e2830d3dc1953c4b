#include "SettingsHelper.h"

#include "core/config/AppSetting.h"
#include "core/text/LanguageManager.h"
#include "look/Label.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Toggle.h"
#include "player/GameManager.h"
#include "shop/GiftManager.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr AppSetting<QString> TelegramLink{ "telegram_link" };

}

void SettingsHelper::Created()
{
    On(music, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnMusic(); });
    On(effects, &Toggle::Switched, [](bool) { AudioManager::instance->OffOnEffects(); });
    language.Do([](Button &button) { button.AddClick([] { LanguageManager::ChangeLanguage(); }); });
    instagram.Do([this](Button &button) {
        button.AddClick([this] {
            GameManager::instance->SetStringFlag(u"Insta"_s);
            GameManager::instance->OpenInstagramUrl();
            SetFreeCoinValue();
        });
    });
    telegram.Do([this](Button &button) {
        button.AddClick([this] {
            GameManager::instance->SetStringFlag(u"Telegram"_s);
            GameManager::instance->OpenUrl(TelegramLink());
            SetFreeCoinValue();
        });
    });
    contact.Do([](Button &button) { button.AddClick([] { GameManager::instance->OpenContactUs(); }); });
    version.Do([](Label &label) { label.SetText(AppInfo::Version()); });
}

void SettingsHelper::SetFreeCoinValue()
{
    instagramGift = Preferences::Int(u"instagram"_s) ? 0 : GiftManager::linkGift;
    telegramGift = Preferences::Int(u"telegram"_s) ? 0 : GiftManager::linkGift;
}

void SettingsHelper::Enabled()
{
    SetFreeCoinValue();
    music->SetQuietly(Preferences::Int(u"music"_s, 1) == 0);
    effects->SetQuietly(Preferences::Int(u"effects"_s) == 0);
    instagram.SetActive(!GameManager::GetInstagramLink().isEmpty());
    telegram.SetActive(!TelegramLink().isEmpty());
    contact.SetActive(!GameManager::AdminTelegramUrl().isEmpty() || !GameManager::SupportMail().isEmpty());
    clientId = Preferences::Text(u"client_id"_s);
    account.SetActive(!clientId.value().isEmpty());
}

#include "moc_SettingsHelper.cpp"
