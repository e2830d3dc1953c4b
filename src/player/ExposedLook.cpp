#include "ExposedLook.h"

#include "core/records/ReplyRecords.h"
#include "player/ExpManager.h"
#include "player/GameManager.h"
#include "shop/AvatarUtil.h"
#include "table/BasePlayer.h"

#include <algorithm>

PlayerLook LookOf(const ClientExposedData &player)
{
    return { .playerId = player.ClientId,
             .name = player.ClientName,
             .avatar = AvatarUtil::GetAvatarSpriteById(player.AvatarIndex),
             .normalBorder = ExpManager::LevelAt(std::max(player.BorderLevelIndex, 1)).border,
             .border = GameManager::ChekKing(player.ClientId) ? -1
                       : player.LegendaryBoarderIndex >= 0 ? -2 - std::min(player.LegendaryBoarderIndex, 99)
                                                           : 0,
             .verification = int(player.VerificationType),
             .level = player.BorderLevelIndex };
}
