#include "SnapScrollManager.h"

#include "CategoryManager.h"
#include "OnlineGameManager.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "player/PlayerPanels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void SnapScrollManager::Created()
{
    Carousels::Created();
    Instance = this;
}

void SnapScrollManager::GoToFirstMap(int carousel)
{
    if (carousel == 0)
        return PlayerPanels::instance->OpenPanel(PlayerPanels::instance->gameMode);
    const auto lobby = CategoryManager::Instance;
    isOneCategoryMode = lobby->EnabledCategories() == 1;
    if (!isOneCategoryMode)
        return lobby->ShowCategory(true);
    GoToCategory(*std::ranges::find_if(lobby->categories, &CategoryModel::isEnable));
}

void SnapScrollManager::GoToCategory(const CategoryModel &category)
{
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    if (std::ranges::any_of(maps, [&](const auto &map) { return map->mapType == category.categoryType; }))
        CategoryManager::Instance->GotoMap(category.categoryType, -1, nullptr);
}

void SnapScrollManager::GotoDuelMap(const QString &map)
{
    const QStringList names =
        map == u"Duel"_s ? QStringList{ map, u"GlobalDuel"_s, u"PrivateDuel"_s } : QStringList{ map };
    const auto &maps = OnlineUIManager::Instance->currentGameModesInfo;
    const auto found = std::ranges::find_if(maps, [&](const auto &each) { return names.contains(each->id); });
    StartTask(goingToDuel, GoToDuel(found == maps.end() ? -1 : (*found)->index));
}

Task SnapScrollManager::GoToDuel(int map)
{
    OnlineGameManager::Instance->ConnectToServer();
    co_await Until([] { return OnlineGameManager::Instance->IsOnlinePanelOpen(); });
    CategoryManager::Instance->GotoMap(MapType::Duel, map, [this] {
        const RefList<SceneObject> &cards = GetChildren(1);
        for (size_t i = 0; i < cards.size(); ++i) {
            const Ref card = qobject_cast<OnlineGameMode *>(cards.at(i).OrNull());
            if (!card || card->info->mapType != MapType::Duel)
                continue;
            GotoMap(1, int(i)); // shows the map before the player is asked
            card->coolsDown = false;
            return card->OnClickStartMap();
        }
    });
}

#include "moc_SnapScrollManager.cpp"
