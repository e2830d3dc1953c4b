#include "OnlineGameManager.h"

#include "CategoryItem.h"
#include "CategoryManager.h"
#include "OnlineCatalogue.h"
#include "OnlineData.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "OnlineWaitUIHelper.h"
#include "core/config/StepReader.h"
#include "core/config/VersionGate.h"
#include "core/records/ReplyRecords.h"
#include "core/store/PlayerData.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/ClanPlay.h"
#include "online/SavedSeat.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineActionsManager.h"
#include "online/room/OnlineHokmRoomManager.h"
#include "online/voice/VoiceManager.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/SaveUpload.h"
#include "server/api/Ask.h"
#include "server/api/OnlineOperations.h"
#include "server/api/Social.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

void OnlineGameManager::ConnectToServer(const OnlineEntry &entry, Action isDone)
{
    const auto lobby = OnlineUIManager::Instance;
    BeginEntry(entry);
    lobby->OnlineStart();
    OwnPlayer::instance->MapActivate();
    lobby->WaitPageController(true, OnlineUIManager::Connecting);
    StartTask(asking, AskForOnlineData(std::move(isDone)));
}

void OnlineGameManager::BeginEntry(const OnlineEntry &entry)
{
    StopTask(asking);
    StopTask(entering);
    CategoryManager::Instance->StopSelecting();
    OnlineUIHelper::Instance->RejoinPanel(false);
    if (!VexaNetworkRealTime::InRoom())
        OnlineHokmRoomManager::Instance->Dispose(false);
    OnlineEntry::Begin(entry);
    OnlineWaitUIHelper::Instance->DisableWaitRoomData();
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
}

Task OnlineGameManager::AskForOnlineData(Action isDone)
{
    if (!Social::HasAccount()) // nearly everybody has one
        co_await Ask<QString>(MakeAccount);
    const auto answer = co_await Ask<QString>(Social::GetOnlineDataAction);
    const auto ban = ApiErrorResponse::FromJson(answer.why.data);
    if (answer) {
        const auto data = OnlineData::Read(*answer);
        if (data) {
            LetIn(*data, isDone);
            co_return;
        }
        qWarning("GetOnlineDataAction Err : Res is null");
    } else if (ban) {
        SetBanStatus(*ban);
        co_return;
    }
    EndEntry({ u"Connection error!"_s, u"مشکل ارتباط با سرور!"_s });
}

void OnlineGameManager::LetIn(const OnlineData &data, const Action &isDone)
{
    if (data.ClientStatus == u"banned"_s)
        return SetBanStatus({ data.ClientId, data.BanType, data.BanReason, data.BanReasonEn });
    if (!data.IsOnlineActive && !OwnPlayer::instance->isChatAdmin)
        return EndEntry({ u"Online play is closed for now!"_s, u"بازی آنلاین فعلاً بسته است!"_s });
    isLetIn = true;
    ApplyRestrictions(data);
    Guarded("InitDuelsMode", [&] { InitDuelsMode(data.IsSeasonActive); });
    Guarded("SwitchDuelsMode", [&] { SwitchDuelsMode(data.SeasonMapType); });
    Guarded("UpdateCategories", [&] { UpdateCategories(data.CategoriesData); });
    OnlineActionsManager::Instance->ShowAfterLoginUI();
    if (isDone)
        isDone();
    if (!OnlineEntry::Current().isDirect && !OnlineEntry::Current().watches)
        OnlineUIHelper::Instance->CheckRejoin(); // he may have been offline when it was offered last
}

void OnlineGameManager::EndEntry(const Words &why)
{
    OnlineUIManager::Instance->WaitPageController(false, why, 2);
    OwnPlayer::instance->gameMode = GameMode::Offline;
    OnlineEntry::End();
    SnapScrollManager::Instance->StopGoingToDuel();
}

void OnlineGameManager::CheckStatus(Action isDone)
{
    StartTask(AskForStatus(std::move(isDone)));
}

Task OnlineGameManager::AskForStatus(Action isDone)
{
    std::optional<LoadingPage> loading(std::in_place);
    const auto answer = co_await Ask<QString>(Social::GetOnlineDataAction);
    loading.reset();
    const auto data = answer ? OnlineData::Read(*answer) : std::nullopt;
    auto ban = ApiErrorResponse::FromJson(answer.why.data);
    if (data && data->ClientStatus == u"banned"_s)
        ban = { data->ClientId, data->BanType, data->BanReason, data->BanReasonEn };
    if (ban) {
        KeepBan(*ban);
        co_return Panels::instance->ShowNotice({ ban->BanReasonEn, ban->BanReason });
    }
    if (!data)
        co_return Panels::instance->ShowNotice(Phrase::WentWrong);
    ApplyRestrictions(*data);
    isDone();
}

void OnlineGameManager::SetBanStatus(const ApiErrorResponse &ban)
{
    KeepBan(ban);
    EndEntry({ ban.BanReasonEn, ban.BanReason });
    isLetIn = false;
}

void OnlineGameManager::CheckRestrictions()
{
    StartTask(AskForRestrictions());
}

// The server drops messages of muted players without a word, so the player has to be told. Only entering the
// lobby lifts a restriction.
Task OnlineGameManager::AskForRestrictions()
{
    const auto answer = co_await Ask<QString>(Social::GetOnlineDataAction);
    const auto data = answer ? OnlineData::Read(*answer) : std::nullopt;
    if (data && (data->ClientStatus.startsWith(u"mute_"_s) || data->ClientStatus == u"disable_chat"_s))
        ApplyRestrictions(*data);
}

// Stored, so that the next start shows it, too.
void OnlineGameManager::KeepBan(const ApiErrorResponse &ban)
{
    PlayerData::Save(u"banned"_s, u"true"_s);
    Preferences::SetText(u"ban_type"_s, ban.BanType);
    Preferences::SetText(u"bann_status"_s, ban.BanReason);
    Preferences::SetText(u"bann_status_en"_s, ban.BanReasonEn);
    Preferences::SetText(u"client_id_tmp"_s, ban.ClientId);
}

void OnlineGameManager::ApplyRestrictions(const OnlineData &data)
{
    emit Instance->StatusKnown(data);
    VoiceManager::instance->SetVoiceBan(data.ClientStatus == u"mute_full"_s);
}

void OnlineGameManager::InitDuelsMode(bool isSeasonActive)
{
    using enum DisableReasonType;
    for (const auto &card : CategoryManager::Instance->Cards()) {
        if (card->categoryType != MapType::ClanWars)
            continue;
        const auto clan = ClanPlay::Own();
        if (isSeasonActive && !clan.isKnown)
            card->SetDisableCoverReason(NoClanInfo, false);
        else
            card->SetDisableCoverReason(isSeasonActive ? NoClan : NoSeason,
                                        isSeasonActive && !clan.id.isEmpty());
    }
    OwnPlayer::instance->MapActivate();
}

// Of the clan wars' maps, only this season's is open.
void OnlineGameManager::SwitchDuelsMode(MapType duelType)
{
    bool isFound = false;
    for (const auto &card : OnlineUIManager::Instance->gameModes) {
        if (card->info->mapType != MapType::ClanWars)
            continue;
        const bool isSeasons = !isFound && card->info->subMapType == duelType;
        isFound |= isSeasons;
        card->SetDisableCoverReason(DisableReasonType::AnotherSeason, isSeasons);
    }
}

void OnlineGameManager::UpdateCategories(const Challenge &categories)
{
    const auto lobby = CategoryManager::Instance;
    for (const auto &card : lobby->Cards()) {
        for (const ChallengeStep &step : categories.steps) {
            if (OnlineCatalogue::IdOf(step) != card->objectName())
                continue;
            const StepReader from(step);
            const bool isForThis = IsForThisVersion(step);
            card->DisableCategoryItem(isForThis && from.Flag("active"), isForThis && from.Flag("enable"),
                                      from.Flag("coming_soon"), from.Flag("under_maintained"));
            break;
        }
    }
    lobby->CheckCategoryItems();
}

void OnlineGameManager::OpenOnlinePanel(float time)
{
    if (!isLetIn)
        return;
    emit LobbyEntered();
    const auto lobby = OnlineUIManager::Instance;
    if (!OnlineEntry::Current().isDirect && !SnapScrollManager::Instance->isOneCategoryMode)
        lobby->WaitPageController(false, { u"Connected"_s, u"وصل شدی"_s }, time);
    lobby->CloseVipPanel();
    lobby->OpenOnlineGamePanel();
    OwnPlayer::instance->gameMode = GameMode::Online;
}

bool OnlineGameManager::IsOnlinePanelOpen() const
{
    return OnlineUIManager::Instance->OnlineGamePanel->ActiveInScene();
}

void OnlineGameManager::LeaveGame(bool goToMainMenu)
{
    StopAllTasks();
    OnlineWaitUIHelper::Instance->DisableWaitRoomData();
    OwnPlayer::instance->gameMode = GameMode::Offline;
    const OnlineEntry entry = OnlineEntry::Current();
    OnlineEntry::End();
    if (goToMainMenu || entry.leadsHome) {
        emit LobbyLeft();
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
    } else {
        OpenOnlinePanel(0);
    }
    if (entry.back)
        entry.back();
}

void OnlineGameManager::CancelWaitForPlay()
{
    const bool hasSeat = SavedSeat::Find().has_value(); // the main menu offers it again
    const bool toMainMenu = hasSeat || OnlineUIHelper::IsCutOff();
    StopTask(entering);
    CategoryManager::Instance->StopSelecting();
    if (asking) {
        StopTask(asking);
        return EndEntry({ u"Cancelled"_s, u"لغو شد"_s });
    }
    if (OnlineEntry::Current().hasBegun || VexaNetworkRealTime::InRoom())
        OnlineUIHelper::Instance->KickPlayerOut(hasSeat, false, toMainMenu);
    else
        LeaveGame(toMainMenu);
    OwnPlayer::instance->SetMapBackground(PlayerPanels::instance->Mainbackground,
                                          PlayerPanels::instance->bgcolor);
    OnlineUIManager::Instance->WaitPageController(false, { u"Cancelling…"_s, u"در حال لغو…"_s }, 1);
}

#include "moc_OnlineGameManager.cpp"
