#include "CategoryManager.h"

#include "CategoryItem.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "guide/tutorial/ToturialManager.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/lobby/SnapScrollManager.h"
#include "online/room/OnlineCoreManager.h"
#include "player/IOSFeatureManager.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"
#include "stage/kit/SnapScrollHelper.h"
#include "stage/kit/WaitForSecondsOrUntil.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float MaxConnect = 35; // seconds; longer than connectWaitTime, after which the player is told
constexpr float MaxLeave = 5;    // until the server has confirmed that he left his last room
constexpr float RevealStep = 0.05f;

}

void CategoryManager::Created()
{
    Instance = this;
}

RefList<CategoryItem> CategoryManager::Cards() const
{
    RefList<CategoryItem> cards = categoryItems;
    if (hotCategory)
        cards.push_back(hotCategory);
    return cards;
}

Ref<CategoryItem> CategoryManager::Find(MapType mapType) const
{
    const auto found = std::ranges::find_if(
        categoryItems, [mapType](const auto &card) { return card->categoryType == mapType; });
    return found == categoryItems.end() ? nullptr : *found;
}

void CategoryManager::InitCategories()
{
    for (const auto &card : std::exchange(categoryItems, {}))
        Destroy(card);
    hotCategory->SetActive(false);
    for (const CategoryModel &category : categories) {
        const auto card = Instantiate<CategoryItem>(categoryItem, categoryContent);
        categoryItems.push_back(card);
        const int index = int(categoryItems.size());
        card->place = index - 1;
        card->Init(index, category, false);
        if (category.isHot)
            hotCategory->Init(index, category, true);
    }
}

void CategoryManager::InitOfflineCategories(std::vector<CategoryModel> categoryModels)
{
    offlineCategories = std::move(categoryModels);
}

int CategoryManager::EnabledCategories() const
{
    return int(std::ranges::count_if(categories, &CategoryModel::isEnable));
}

void CategoryManager::ShowCategory(bool canShow)
{
    CheckCategoryItems();
    categoryScroll->SetActive(canShow);
    scrollParent->SetActive(!canShow);
    categoryTutorialBtn.SetActive(false);
    if (canShow)
        SetName(nullptr);
}

void CategoryManager::SetName(const Ref<CategoryItem> &category)
{
    nameEn = category ? category->nameEn.value() : QString();
    nameFa = category ? category->nameFa.value() : QString();
}

void CategoryManager::CheckCategoryItems()
{
    for (const auto &card : Cards()) {
        int lowest = INT_MAX;
        for (const auto &map : OnlineUIManager::Instance->currentGameModesInfo) {
            if (map->mapType == card->categoryType)
                lowest = std::min(lowest, map->lvlNeed);
        }
        card->CheckMaps(lowest != INT_MAX, lowest == INT_MAX ? 0 : lowest);
    }
}

void CategoryManager::SetPlayersCountInCategory(int rooms, int players, MapType mapType)
{
    for (const auto &card : Instance->Cards()) {
        if (card->categoryType == mapType)
            card->SetCounters(players, rooms);
    }
}

void CategoryManager::RejoinToCategory(MapType mapType, bool isRejoin, Action isDone)
{
    OnlineUIManager::Instance->OnlineStart();
    StartTask(selecting, SelectCategory(mapType, isRejoin, std::move(isDone)));
}

Task CategoryManager::SelectCategory(MapType mapType, bool isRejoin, Action isDone)
{
    const Ref<CategoryItem> card = Find(mapType);
    if (!card)
        co_return;
    if (!VexaNetworkRealTime::IsConnected() || currentServerId != card->serverId)
        OnlineUIManager::Instance->WaitPageController(true, OnlineUIManager::Connecting);
    OnlineCoreManager::Instance->ConnectToServer(card->serverId, false, true);
    if (!VexaNetworkRealTime::IsConnected()) {
        OnlineCoreManager::Instance->WatchConnect();
        co_await WaitForSecondsOrUntil(MaxConnect, { [] { return VexaNetworkRealTime::IsConnected(); } });
    }
    if (VexaNetworkRealTime::InRoom())
        co_await WaitForSecondsOrUntil(MaxLeave, { [] { return !VexaNetworkRealTime::InRoom(); } });
    // Unlike IsConnected(), the state only changes between frames.
    if (VexaNetworkRealTime::CurrentState() != VNRPlexoConnection::PlayerState::Connected)
        co_return; // he has been told
    OnClickCategory(card->categoryIndex, mapType, isRejoin);
    if (isDone)
        isDone();
}

void CategoryManager::OnClickCategory(int categoryIndex, MapType mapType, bool isRejoin)
{
    const Ref<CategoryItem> card = Find(mapType);
    if (!card || (isRejoin && !card->CheckCategoryActive()))
        return;
    shown = mapType;
    SetName(card);
    for (const auto &map : OnlineUIManager::Instance->gameModes) {
        if (!map->isTournamentMap)
            map->SetActive(map->info->mapType == mapType);
    }
    scroll->index = categoryIndex;
    categoryScroll->SetActive(false);
    scrollParent->SetActive(true);
    scroll->UpdateChildren();
    if (!isRejoin)
        SnapScrollManager::Instance->GoToFirstMapInCategory(1, categoryIndex - 1);
    CheckCategoryTutorials(mapType);
    ShowLevelHint(scroll->LastActiveIndex());
}

void CategoryManager::GotoMap(MapType mapType, int mapIndex, Action onDone)
{
    RejoinToCategory(mapType, false, [=, this] { StartTask(going, GoToCard(mapIndex, onDone)); });
}

Task CategoryManager::GoToCard(int mapIndex, Action onDone)
{
    co_await NextFrame();
    if (mapIndex >= 0 && scrollParent->ActiveSelf()) { // otherwise the next category would jump to it
        const auto &cards = scroll->children;
        for (size_t i = 0; i < cards.size(); ++i) {
            const auto *map = qobject_cast<OnlineGameMode *>(cards.at(i).OrNull());
            if (map && map->index == mapIndex)
                SnapScrollManager::Instance->GotoMap(1, int(i));
        }
    }
    if (onDone)
        onDone();
}

void CategoryManager::PlayCategoryAnimation(bool canPlay)
{
    canPlayCategoryAnimation |= canPlay;
    if (std::exchange(canPlayCategoryAnimation, false))
        StartTask(revealing, Reveal());
}

Task CategoryManager::Reveal()
{
    const RefList<CategoryItem> cards = Cards();
    for (const auto &card : cards)
        card->revealed = false;
    for (const auto &card : cards) {
        co_await Seconds(RevealStep);
        card->revealed = true;
    }
    canPlayCategoryAnimation = true;
}

void CategoryManager::CheckCategoryTutorials(MapType mapType)
{
    teachesDuel = std::ranges::any_of(OnlineUIManager::Instance->gameModes, [=](const auto &map) {
        return map->info->mapType == mapType && map->info->LayoutType() == MapType::Duel;
    });
    categoryTutorialBtn.SetActive(!IOSFeatureManager::isMapTutorialDisableForIOS &&
                                  (teachesDuel || mapType == MapType::Zize));
}

void CategoryManager::StartCategoryTutorial()
{
    if (teachesDuel)
        ToturialManager::instance->StartDuelTutorial();
    else
        ToturialManager::instance->StartHokmTutorial();
}

void CategoryManager::ShowLevelHint(int card)
{
    const auto &cards = scroll->children;
    const auto *map =
        size_t(card) < cards.size() ? qobject_cast<OnlineGameMode *>(cards.at(card).OrNull()) : nullptr;
    const int level = OwnPlayer::instance->Level;
    levelHint = map && level < map->info->lvlNeed ? level : 0;
}

void CategoryManager::OnClickBack()
{
    const auto ui = Panels::instance;
    if (categoryScroll->ActiveSelf() || SnapScrollManager::Instance->isOneCategoryMode) {
        ui->OpenPanel(ui->mainMenu);
        return;
    }
    StopSelecting();
    ShowCategory(true);
    PlayCategoryAnimation(true);
}

#include "moc_CategoryManager.cpp"
