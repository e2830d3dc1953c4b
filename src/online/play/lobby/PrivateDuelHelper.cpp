#include "PrivateDuelHelper.h"

#include "CategoryManager.h"
#include "OnlineGameManager.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "look/FetchedList.h"
#include "online/ClanPlay.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void PrivateDuelItem::Init(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    info = map;
    nameEn = map->name;
    nameFa = map->nameFa;
    mapIcon->SetSprite(map->mapImage);
}

void PrivateDuelItem::OnClickStartBtn()
{
    PrivateDuelHelper::Instance->StartDuel(info);
}

void PrivateDuelHelper::Open()
{
    Panels::instance->OpenPanel(page);
    OnlineCatalogue::Maps maps = OnlineUIManager::Instance->currentGameModesInfo;
    std::erase_if(maps, [](const auto &map) { return !map->isPrivate; });
    duels->Show<PrivateDuelItem>(maps, [](PrivateDuelItem &item, const auto &map) { item.Init(map); });
}

void PrivateDuelHelper::StartDuel(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    if (!OnlineGameManager::Instance->LeaveLastRoom())
        return;
    const auto loading = std::make_shared<LoadingPage>();
    ClanPlay::AskForPrivateDuel([this, loading, map](const Words &whyNot) {
        if (whyNot == Words())
            EnterDuel(map);
        else
            Panels::instance->ShowNotice(whyNot);
    });
}

void PrivateDuelHelper::EnterDuel(const std::shared_ptr<OnlineGameModeInfo> &map)
{
    const auto loading = std::make_shared<LoadingPage>();
    const auto lobby = OnlineGameManager::Instance;
    lobby->ConnectToServer({ .isDirect = true, .leadsHome = true }, [loading, lobby, map] {
        CategoryManager::Instance->RejoinToCategory(map->mapType, true,
                                                    [lobby, map] { lobby->SelectGameMode(map); });
    });
}

#include "moc_PrivateDuelHelper.cpp"
