#include "OnlineUIManager.h"

#include "CategoryManager.h"
#include "CategoryModel.h"
#include "OnlineGameManager.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineWaitUIHelper.h"
#include "core/config/AppData.h"
#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "look/Caption.h"
#include "look/InputField.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "offline/cities/Cities.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/play/table/OnlineUIHelper.h"
#include "online/room/OnlineCoreManager.h"
#include "platform/services/Preferences.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"
#include "player/UnlockMapHelper.h"
#include "player/achievements/AchievementManager.h"
#include "server/settings/VexaServicesSetting.h"
#include "shop/ShopManager.h"
#include "shop/VipManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/StartStep.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float ShortestWord = 0.5f; // seconds in which a message can be read

const StartStep start(StartAt::ChatPhrases, [] { OnlineUIManager::Instance->GameInit(); });

}

const Words OnlineUIManager::Connecting{ u"Connecting…"_s, u"در حال اتصال…"_s };

void OnlineUIManager::Created()
{
    Instance = this;
}

// Reads the maps and settings of online play. The cards are only created when the lobby is first opened.
void OnlineUIManager::GameInit()
{
    const auto manager = OwnPlayer::instance;
    gameModesTemp = OnlineCatalogue::OnlineMaps(manager->GameData);
    currentGameModesInfo.clear();
    std::ranges::copy_if(gameModesTemp, std::back_inserter(currentGameModesInfo),
                         [](const auto &map) { return map->isEnable; });
    for (const auto &map : currentGameModesInfo)
        AchievementManager::instance->DescribeMap(map->id, map->Name());
    CategoryManager::Instance->categories =
        OnlineCatalogue::Categories(manager->GameData, u"online_maps_categories");
    if (auto phrases = OnlineCatalogue::Phrases(manager->GameData); !phrases.empty())
        chatMessageModels = std::move(phrases);
    cooldownTime = AppData::Int("online_cooldown", cooldownTime);
    OnlineGameManager::Instance->needAI = AppData::Flag("online_ai_active");
    OnlineGameManager::Instance->tournamentAI = AppData::Flag("online_tournament_ai_active");
    online = manager->online_active != 0 || manager->isChatAdmin;
    On(ExpManager::instance, &ExpManager::LevelReached, [this](int level) { ReachLevel(level); });
    ReachLevel(manager->Level);
    On(OwnPlayer::instance, &OwnPlayer::VipChanged, [this] { ShowChatVip(); });
    const auto tournament = TournamentUIHelper::instance;
    On(tournament, &TournamentUIHelper::PlayAsked, [this] { EnterLobby(); });
    On(tournament, &TournamentUIHelper::SetupTournamentIconsInOtherLocations, [this](bool runs) {
        for (const auto &map : gameModes)
            map->isTournamentMap ? map->ToggleTournamentMapActivate(runs) : map->ToggleTournamentIcon(runs);
    });
    On(manager, &OwnPlayer::MeansChanged, [this] { ShowWhetherAffordable(); });
    On(Cities::instance, &Cities::Opens, [] {
        if (VexaNetworkRealTime::Connection) // games against the computer don't need it
            OnlineCoreManager::Instance->Dispose();
    });
}

void OnlineUIManager::OnlineStart()
{
    if (std::exchange(hasCards, true))
        return;
    OnlineGamePanel->Build();
    emit LobbyBuilt();
    ShowChatVip();
    SnapScrollManager::Instance->SetCarousel(1, CategoryManager::Instance->scroll);
    for (const auto &map : currentGameModesInfo) {
        if (map->isPrivate)
            continue; // has its own list
        const auto card = Instantiate<OnlineGameMode>(mapOnline, gameModeParent);
        gameModes.push_back(card);
        if (map->isTournamentMap) {
            card->TournamentInit(map);
            card->ToggleTournamentMapActivate(TournamentManager::isTournamentRunning());
        } else {
            card->OnlineInit(map);
        }
    }
    mapComingSoon->MoveToLast();
    CategoryManager::Instance->InitCategories();
}

std::shared_ptr<OnlineGameModeInfo> OnlineUIManager::MapOf(const QString &mapId) const
{
    const auto found = std::ranges::find(currentGameModesInfo, mapId, &OnlineGameModeInfo::id);
    return found == currentGameModesInfo.end() ? nullptr : *found;
}

Ref<OnlineGameMode> OnlineUIManager::CardOf(const QString &mapId) const
{
    const auto found = std::ranges::find_if(gameModes, [&](const auto &card) { return card->id == mapId; });
    return found == gameModes.end() ? nullptr : *found;
}

void OnlineUIManager::ShowWhetherAffordable()
{
    for (const auto &card : gameModes)
        card->ShowWhetherAffordable();
}

void OnlineUIManager::ReachLevel(int level)
{
    const int needed = OnlineGameManager::Instance->unLockLvl;
    levelNeed = level < needed ? needed : 0;
    if (!online)
        return;
    UnlockOnlineMaps(level);
    for (const auto &card : gameModes)
        card->ShowLevelGate();
}

// A map is announced once, at exactly the level that unlocks it.
void OnlineUIManager::UnlockOnlineMaps(int level)
{
    for (const auto &map : currentGameModesInfo) {
        const QString told = u"Unlock_"_s + map->id;
        if (map->isPrivate || map->lvlNeed != level || Preferences::Int(told) == 1)
            continue;
        map->unLock = true;
        Preferences::SetInt(told, 1);
        UnlockMapHelper::Instance->Announce(map->lvlNeed, map->Name(), map->mapImage,
                                            [type = map->mapType, index = map->index] {
                                                OnlineGameManager::Instance->ConnectToServer({}, [=] {
                                                    CategoryManager::Instance->GotoMap(type, index, nullptr);
                                                });
                                            });
    }
}

void OnlineUIManager::EnterLobby()
{
    if (!online)
        return Panels::instance->OpenErrorPanel(
            { u"Online play is under maintenance and will be back soon"_s,
              u"بازی آنلاین در دست تعمیر است و به‌زودی برمی‌گردد"_s });
    if (levelNeed > 0)
        return Panels::instance->OpenErrorPanel(
            { u"Online play opens at level %1"_s.arg(int(levelNeed)),
              u"بازی آنلاین از سطح %1 باز می‌شود"_s.arg(int(levelNeed)) });
    OnlineGameManager::Instance->ConnectToServer({}, [] { SnapScrollManager::Instance->GoToFirstMap(1); });
}

void OnlineUIManager::OpenOnlineGamePanel()
{
    RestUIPlayers();
    if (!OnlineGamePanel->ActiveSelf())
        Panels::instance->OpenPanel(OnlineGamePanel);
}

void OnlineUIManager::CloseOnlineGamePanel()
{
    if (OnlineGamePanel->ActiveSelf())
        Panels::instance->OpenPanel(Panels::instance->mainMenu);
}

// The other stores don't allow advertising VIP here.
void OnlineUIManager::ShowChatVip()
{
    const Publisher publisher = VexaServices::Setting().publisher;
    if (chatVipObj && online && (publisher == Publisher::googlePlay || publisher == Publisher::appStore))
        chatVipObj->SetActive(!VipManager::VIP() && !VipManager::VIPm());
}

void OnlineUIManager::OpenVipPanel()
{
    CloseLobbyPopups();
    hasLiveRooms = ShowsLiveRooms() && OnlineEntry::Current().map->haveVisitor;
    Panels::instance->OpenPanel(VIP_LobbyPanel);
}

void OnlineUIManager::CloseVipPanel()
{
    CloseLobbyPopups();
    if (VIP_LobbyPanel->ActiveSelf())
        Panels::instance->OpenPanel(OnlineGamePanel);
}

void OnlineUIManager::GoToCinemaFromVipLobby()
{
    emit LiveRoomsAsked(OnlineEntry::Current().map->id);
}

void OnlineUIManager::CloseLobbyPopups()
{
    for (const auto &popup : { createRoomPanel, createCustomRoomPanel, previewPanel, passwordPanel })
        popup->SetActive(false);
}

void OnlineUIManager::WaitPageController(bool on, const Words &words, float waitTime)
{
    const auto waiting = OnlineWaitUIHelper::Instance;
    StopTask(closing);
    waiting->ShowMessage(words);
    if (on)
        waiting->OpenWaitingPanel();
    else if (waitTime > 0 && waiting->inRoom && VexaNetworkRealTime::InRoom())
        return; // the waiting room stays until the game starts or the player leaves
    else if (waitTime < ShortestWord)
        waiting->CloseWaitingPanel();
    else
        StartTask(closing, waiting->CloseAfter(waitTime));
}

void OnlineUIManager::RestUIPlayers()
{
    OnlineWaitUIHelper::Instance->DisableUIPlayerPlaces();
}

#include "moc_OnlineUIManager.cpp"
