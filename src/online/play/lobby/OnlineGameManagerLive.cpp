#include "OnlineGameManager.h"

#include "CategoryManager.h"
#include "OnlineGameMode.h"
#include "OnlineGameModeInfo.h"
#include "OnlineUIManager.h"
#include "look/Phrase.h"
#include "net/services/rooms/VexaNetworkRealTime.h"
#include "online/play/table/OnlineHokmHelper.h"
#include "online/play/table/OnlineUIHelper.h"
#include "stage/Panels.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void OnlineGameManager::JoinLiveRoom(const QString &roomId, const QString &mapId, OnlineEntry entry)
{
    const auto tell = [](const Words &words) { Panels::instance->ShowNotice(words); };
    if (roomId.isEmpty())
        return tell({ u"The game is over!"_s, u"بازی تمام شده است!"_s });
    if (VexaNetworkRealTime::InRoom())
        return tell(
            { u"You can't watch live games while you wait for a table"_s,
              u"تا منتظر میز هستی، نمی‌توانی بازی زنده ببینی"_s });
    const auto map = OnlineUIManager::Instance->MapOf(mapId);
    if (!map)
        return tell(Phrase::WentWrong);
    entry.watches = true;
    BeginEntry(entry);
    CategoryManager::Instance->RejoinToCategory(map->mapType, true, [=, this] {
        TakeMap(map);
        OnlineHokmHelper::VexaNetworkJoinOrCreateRoom({ .id = roomId, .joinAsVisitor = true });
    });
}
