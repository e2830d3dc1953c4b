#include "SettingsHelper.h"

#include "core/config/AppSetting.h"
#include "core/store/PlayerData.h"
#include "core/text/LanguageManager.h"
#include "look/Label.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "platform/ui/Button.h"
#include "shell/main/GameManager.h"
#include "shop/GiftManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr AppSetting<QString> TelegramLink{ "telegram_link" };

}

void SettingsHelper::Created()
{
    SoundSettings::Created();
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
    SoundSettings::Enabled();
    SetFreeCoinValue();
    instagram.SetActive(!GameManager::GetInstagramLink().isEmpty());
    telegram.SetActive(!TelegramLink().isEmpty());
    contact.SetActive(!GameManager::AdminTelegramUrl().isEmpty() || !GameManager::SupportMail().isEmpty());
    clientId = PlayerData::OwnId();
    account.SetActive(!clientId.value().isEmpty());
}

#include "moc_SettingsHelper.cpp"
