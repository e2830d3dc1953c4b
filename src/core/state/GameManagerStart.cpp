#include "GameManager.h"

#include "PlayerData.h"
#include "StoredDate.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/records/GameHistory.h"
#include "core/status/ExpManager.h"
#include "core/status/VerificationManager.h"
#include "core/status/VipManager.h"
#include "core/text/LanguageManager.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "server/api/Social.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/main/UIManager.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;

namespace {

// The configuration of the last start that had one; the game's own before that.
void ReadAppConfig(GameManager &manager)
{
    QString data, gameData, eventData;
    const std::string stored = Preferences::Text(u"appConfig"_s).toStdString();
    if (!stored.empty()) {
        const auto config = nlohmann::json::parse(stored);
        data = QString::fromStdString(config.value("data", ""));
        gameData = QString::fromStdString(config.value("game_data", ""));
        eventData = QString::fromStdString(config.value("game_event_challenge_data", ""));
    }
    AppData::Load(data.isEmpty() ? Authored(u"app_data"_s) : data);
    manager.GameData = Challenge::ReadAll(gameData.isEmpty() ? Authored(u"game_data"_s) : gameData);
    manager.EventData = Challenge::ReadAll(eventData);
}

}

void GameManager::ReadConfiguration()
{
    Guarded("Reading the stored configuration", [this] { ReadAppConfig(*this); });
    if (GameData.empty()) {
        Preferences::Remove(u"appConfig"_s);
        ReadAppConfig(*this);
    }
    online_active = AppData::Int("online_active");
}

void GameManager::Started()
{
    RunStartSteps();
}

// One that fails is logged, and the next runs. What isn't built yet isn't in the list.
void GameManager::RunStartSteps()
{
    const auto ui = UIManager::instance;
    const std::pair<const char *, Action> steps[] = {
        { "The store",
          [] { PlayerData::Save(u"market_type"_s, NameOf(VexaServices::Setting().CurrentPurchaseType())); } },
        { "The main menu", [&] { ui->Init(); } },
        { "The last login", [] { PlayerData::Save(u"last_login"_s, StoredDate::ToText(Clock::Now())); } },
        { "The offline maps", [this] { GameInit(); } },
        { "The level", [] { ExpManager::instance->XpManagerInit(); } },
        { "The profile", [&] { ui->SetProfileData(true); } },
        { "The language", [] { LanguageManager::SetLanguage(); } },
        { "VIP", [] { VipManager::CheckVip(); } },
        { "Verification", [] { VerificationManager::CheckVerification(false); } },
        { "The phone number", [this] { CheckPhoneNumberRegistration(); } },
    };
    for (const auto &[name, step] : steps)
        Guarded(name, step);
}

// The server knows it; while it can't be asked, the player counts as unregistered.
void GameManager::CheckPhoneNumberRegistration()
{
    SetRegisterNumber({});
    if (!Social::HasAccount())
        return;
    Social::GetProfile(Preferences::Text(u"client_id"_s), [self = Ref(this)](const Post::Respond &respond) {
        const auto profile = nlohmann::json::parse(respond.data.toStdString(), nullptr, false);
        if (self && profile.is_object() && profile.contains("client_number"))
            self->SetRegisterNumber(QString::fromStdString(profile["client_number"].get<std::string>()));
    });
}
