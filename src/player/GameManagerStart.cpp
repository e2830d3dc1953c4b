#include "GameManager.h"

#include "core/config/AppConfig.h"
#include "core/config/AppData.h"
#include "core/config/Authored.h"
#include "core/config/Challenge.h"
#include "core/config/VexaPaySettings.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/text/LanguageManager.h"
#include "core/util/AppMetricaManager.h"
#include "offline/OfflineRoomManager.h"
#include "platform/Clock.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"
#include "player/TimeManager.h"
#include "player/UIManager.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "stage/StartStep.h"
#include "stage/popup/PopupManager.h"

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

// Once a start, as soon as it is so.
Task TellWhenNothingIsKept()
{
    co_await Until([] { return !Preferences::AreKept(); });
    const QString en = u"Your progress can't be saved: the disk is full or write-protected. "
                       "Free up some space, or it will be lost when you close the game."_s;
    const QString fa =
        u"پیشرفتت ذخیره نمی‌شود، چون حافظه پر است یا قفل شده. "
        "کمی جا باز کن، وگرنه با بستن بازی از بین می‌رود."_s;
    PopupManager::instance->CreatePopup({ en, fa }, PopupManager::Msg, nullptr);
}

}

void GameManager::ReadConfiguration()
{
    AppConfig config;
    if (const QString stored = Preferences::Text(u"appConfig"_s); !stored.isEmpty())
        Guarded("Reading the stored configuration", [&] { config = FromDocument<AppConfig>(stored); });
    TimeManager::TakeServerTime(config.server_time);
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
    StartTask(TellWhenNothingIsKept());
    StartStep::RunAll();
}

const std::vector<StartStep> GameManager::startSteps{
    { StartAt::Store,
      [] {
          const PurchaseType store = VexaPaySettings::CurrentPurchaseType();
          PlayerData::Save(u"market_type"_s, NameOf(store));
          GameAnalyticsUtil::SetCustomDimension(store);
          AppMetricaManager::Init();
      } },
    { StartAt::LastLogin, [] { PlayerData::Save(u"last_login"_s, StoredDate::ToText(Clock::Now())); } },
    { StartAt::OfflineMaps, [] { instance->GameInit(); } },
    { StartAt::Profile, [] { UIManager::instance->SetProfileData(true); } },
    { StartAt::Language, LanguageManager::SetLanguage },
    { StartAt::Rules, [] { instance->CheckRules(); } },
    { StartAt::LaunchLink, [] { instance->CheckGiftCodeIntent(); } },
    { StartAt::PhoneNumber, [] { instance->StartTask(instance->CheckPhoneNumberRegistration()); } },
};

// The server knows it; while it can't be asked, the player counts as unregistered.
Task GameManager::CheckPhoneNumberRegistration()
{
    SetRegisterNumber({});
    if (!Social::HasAccount())
        co_return;
    if (const auto own = co_await Ask<OwnProfile>(Social::GetProfile, Preferences::Text(u"client_id"_s)))
        SetRegisterNumber(own->client_number);
}
