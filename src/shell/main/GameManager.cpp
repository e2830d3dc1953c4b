#include "GameManager.h"

#include "UIManager.h"
#include "core/config/AppData.h"
#include "core/config/VexaPaySettings.h"
#include "core/store/PlayerData.h"
#include "core/store/StoredDate.h"
#include "core/text/LanguageManager.h"
#include "core/util/AppMetricaManager.h"
#include "offline/OfflineHokmHelper.h"
#include "offline/cities/Cities.h"
#include "online/play/lobby/CategoryManager.h"
#include "online/play/lobby/OnlineGameManager.h"
#include "online/play/lobby/OnlineUIManager.h"
#include "online/play/table/OnlineUIHelper.h"
#include "platform/Clock.h"
#include "platform/services/AppEvents.h"
#include "platform/services/Preferences.h"
#include "player/GameAnalyticsUtil.h"
#include "player/achievements/AchievementManager.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "shop/MarketManager.h"
#include "stage/StartStep.h"
#include "stage/popup/PopupManager.h"
#include "table/HokmGameManger.h"

using namespace Qt::StringLiterals;

namespace {

struct OwnProfile {
    QString client_number;

    void Fields(FieldList &list) { list("client_number", client_number); }
};

// Warns once per start, as soon as nothing can be saved.
Task TellWhenNothingIsKept()
{
    co_await Until([] { return !Preferences::AreSaved(); });
    const QString en = u"Your progress can't be saved: the disk is full or write-protected. "
                       "Free up some space, or it will be lost when you close the game."_s;
    const QString fa =
        u"پیشرفتت ذخیره نمی‌شود، چون حافظه پر است یا قفل شده. "
        "کمی جا باز کن، وگرنه با بستن بازی از بین می‌رود."_s;
    PopupManager::instance->CreatePopup({ en, fa }, PopupManager::Msg, nullptr);
}

}

void GameManager::Created()
{
    OwnPlayer::Created();
    instance = this;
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

// Only the server knows the number. Until it answers, the player counts as unregistered.
Task GameManager::CheckPhoneNumberRegistration()
{
    SetRegisterNumber({});
    if (!Social::HasAccount())
        co_return;
    if (const auto own = co_await Ask<OwnProfile>(Social::GetProfile, PlayerData::OwnId()))
        SetRegisterNumber(own->client_number);
}

// --- shortcuts to the features

bool GameManager::CanPredict()
{
    return MarketManager::IsAmong("predict_market");
}

void GameManager::GameInit()
{
    Cities::instance->ReadMaps();
    Guarded("GameInit", [&] {
        CategoryManager::Instance->InitOfflineCategories(
            OnlineCatalogue::Categories(GameData, u"offline_maps_categories"));
    });
    ForceVideo = AppData::Int("force_video", 3);
    AchievementManager::instance->Init(false, true);
}

void GameManager::GotoOnlineMode(bool isPlayWithFriend, Action onDone)
{
    OnlineGameManager::Instance->ConnectToServer({ .isDirect = isPlayWithFriend }, std::move(onDone));
}

void GameManager::MapActive()
{
    Cities::instance->ShowMiddle();
}

void GameManager::StartNewGAme(int value)
{
    Cities::instance->StartGame(value);
}

void GameManager::StartVipNewGame(int value)
{
    Cities::instance->StartVipGame(value);
}

void GameManager::SetGameMode()
{
    Cities::instance->Open();
}

void GameManager::DisableLucky()
{
    if (!std::exchange(isLucky, false))
        return;
    ShowLucky();
}

void GameManager::CheckForLucky()
{
    OfflineHokmHelper::Instance->CheckForLucky();
}

void GameManager::SetGameWinCondition(int value)
{
    HokmGameManger::Instance->SetGameWinCondition(value);
}

void GameManager::KickPlayerOut()
{
    if (gameMode == GameMode::Offline)
        HokmGameManger::Instance->EndGame(false);
    else
        OnlineUIHelper::Instance->LeaveTable();
}

void GameManager::TransferAccount()
{
    const auto ui = UIManager::instance;
    ui->sendTransferBtn.SetActive(false);
    (LanguageManager::IsFarsi() ? ui->transferErrorFa : ui->transferErrorEn).SetActive(true);
}

void GameManager::CopyRoomId()
{
    OnlineUIHelper::Instance->CopyRoomId();
}

void GameManager::ExitApp()
{
    AppEvents::Quit();
}

#include "moc_GameManager.cpp"
