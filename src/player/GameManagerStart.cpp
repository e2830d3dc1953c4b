#include "GameManager.h"

#include "ExpManager.h"
#include "HeldStatus.h"
#include "VerificationManager.h"
#include "VipManager.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/text/LanguageManager.h"
#include "hokm/save/OfflineRoomManager.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "server/settings/VexaServicesSetting.h"
#include "shell/boot/AppConfig.h"
#include "shell/main/UIManager.h"
#include "shop/ShopManager.h"
#include "shop/VexaPay.h"

using namespace Qt::StringLiterals;

namespace {

struct OwnProfile {
    QString client_number;

    void Fields(FieldList &list) { list("client_number", client_number); }
};

// What the last start's configuration lacks, or what can't be read of it, is the game's own.
template <class Take>
void Read(const QString &stored, const QString &ownFile, Take take)
{
    bool isRead = false;
    if (!stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { isRead = take(stored); });
    if (!isRead)
        take(Authored(ownFile));
}

}

void GameManager::ReadConfiguration()
{
    AppConfig config;
    if (const QString stored = Preferences::Text(u"appConfig"_s); !stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { config = FromDocument<AppConfig>(stored); });
    Read(config.data, u"app_data"_s, [](const QString &json) {
        AppData::Load(json);
        return true;
    });
    Read(config.game_data, u"game_data"_s, [this](const QString &json) {
        GameData = Challenge::ReadAll(json);
        return !GameData.empty();
    });
    Guarded("Reading the events", [&] { EventData = Challenge::ReadAll(config.game_event_challenge_data); });
    Preferences::SetText(u"challenge"_s, config.game_event_challenge_data);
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
        { "The markets", [] { VexaPay::UseMarketsOf(IsMyCountry()); } },
        { "The store",
          [] { PlayerData::Save(u"market_type"_s, NameOf(VexaServices::Setting().CurrentPurchaseType())); } },
        { "The main menu", [&] { ui->Init(); } },
        { "The last login", [] { PlayerData::Save(u"last_login"_s, StoredDate::ToText(Clock::Now())); } },
        { "The offline maps", [this] { GameInit(); } },
        { "The shop", [] { ShopManager::instance->Init(); } },
        { "The level", [] { ExpManager::instance->XpManagerInit(); } },
        { "What the last game owes", [this] { GiveOwedExp(); } },
        { "The profile", [&] { ui->SetProfileData(true); } },
        { "The language", [] { LanguageManager::SetLanguage(); } },
        { "VIP", [] { VipManager::CheckVip(); } },
        { "Verification", [] { VerificationManager::CheckVerification(false); } },
        { "The rules", [this] { CheckRules(); } },
        { "The launch link", [this] { CheckGiftCodeIntent(); } },
        { "The phone number", [this] { CheckPhoneNumberRegistration(); } },
    };
    for (const auto &[name, step] : steps)
        Guarded(name, step);
}

// The game was closed with its result on the screen.
void GameManager::GiveOwedExp()
{
    if (const int exp = OfflineRoomManager::TakeOwedExp())
        IncreaseExp(exp);
}

// The server knows it; while it can't be asked, the player counts as unregistered.
void GameManager::CheckPhoneNumberRegistration()
{
    SetRegisterNumber({});
    if (!Social::HasAccount())
        return;
    const auto take = [self = Ref(this)](const OwnProfile &profile) {
        if (self)
            self->SetRegisterNumber(profile.client_number);
    };
    Social::GetProfile(Preferences::Text(u"client_id"_s), HeldStatus::Reading<OwnProfile>(take));
}
