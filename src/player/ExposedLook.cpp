#include "ExposedLook.h"

#include "AvatarUtil.h"
#include "core/records/ReplyRecords.h"
#include "player/BasePlayer.h"
#include "player/ExpManager.h"
#include "player/OwnPlayer.h"

#include <algorithm>

PlayerLook LookOf(const ClientExposedData &player)
{
    return { .playerId = player.ClientId,
             .name = player.ClientName,
             .avatar = AvatarUtil::GetAvatarSpriteById(player.AvatarIndex),
             .normalBorder = ExpManager::LevelAt(std::max(player.BorderLevelIndex, 1)).border,
             .border =
                 PlayerLook::BorderOf(OwnPlayer::ChekKing(player.ClientId), player.LegendaryBoarderIndex),
             .verification = int(player.VerificationType),
             .level = player.BorderLevelIndex };
}
