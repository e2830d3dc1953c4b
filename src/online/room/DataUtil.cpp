#include "DataUtil.h"

#include "AIPlayerUtil.h"
#include "core/store/PlayerData.h"
#include "events/tournaments/TournamentBoosterManager.h"
#include "online/ClanPlay.h"
#include "platform/services/Preferences.h"
#include "player/OwnPlayer.h"
#include "player/VerificationManager.h"
#include "shop/ShopManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int KingsBorder = -1;

int Border(OwnPlayer &manager)
{
    if (manager.Is_King())
        return KingsBorder;
    const int bought = ShopManager::instance->BorderShopPackSelectIndex;
    return bought == -1 ? int(manager.Level) : KingsBorder - 1 - bought;
}

}

RoomOnlinePlayer DataUtil::GetCurrentOnlinePlayer(int localPlayerJoinOrder)
{
    OwnPlayer &manager = *OwnPlayer::instance;
    const QString clan = ClanPlay::Own().id;
    const int avatar = Preferences::Int(u"avatarselected"_s, 43);
    return { .PlayerId = PlayerData::OwnId(),
             .Name = Preferences::Text(u"name"_s),
             .ClanId = clan.isEmpty() ? QString() : clan,
             .Border = Border(manager),
             .Avatar = avatar,
             .Level = manager.Level,
             .PitchLevel = manager.PitchLevel,
             .FirstJoinOrder = quint8(localPlayerJoinOrder),
             .PlayerType = OnlinePlayerType::Player,
             .PlayerState = OnlinePlayerState::Synced,
             .VerificationType = VerificationManager::GetVerificationType(),
             .Gender = AIPlayerUtil::GenderOf(avatar),
             .IsSaveGameEnabled = OwnPlayer::IsGameServerSaveEnabled() || manager.IsClientServerSaveEnabled,
             .TournamentBoosterMultiplier = TournamentBoosterManager::GetBoosterMultiplier() };
}
