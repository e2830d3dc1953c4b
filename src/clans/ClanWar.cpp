#include "ClanWar.h"

#include "ClanObj.h"
#include "ClansManager.h"

#include "core/store/PlayerData.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "player/BasePlayer.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/VipStatus.h"
#include "server/api/Ask.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "table/HokmGameManger.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void ClanWar::Show(const std::vector<RoomOnlinePlayer> &players, bool hasWon, int reward, int xp)
{
    const QString self = PlayerData::OwnId();
    const auto own = std::ranges::find(players, self, &RoomOnlinePlayer::PlayerId);
    const auto other = std::ranges::find_if(players, [&](const RoomOnlinePlayer &player) {
        return player.PlayerId != self && !player.ClanId.isEmpty();
    });
    if (own == players.end() || other == players.end() || !ClansManager::instance->OwnMember())
        return;
    const auto table = HokmGameManger::Instance;
    won = hasWon;
    points = table->mainScoreA;
    theirPoints = table->mainScoreB;
    tickets = hasWon ? reward : 0;
    exp = xp + VipStatus::GetVipXp(xp);
    counted = false;
    theirs->Init({}, 0);
    Panels::instance->OpenPopup(panel);
    fighter->PlayerSetup(PlayerLook::Of(*own), { .particles = false });
    rival->PlayerSetup(PlayerLook::Of(*other), { .particles = false });
    StartTask(Count(other->ClanId));
}

// The server doesn't send what the war has earned, so the clan is compared with the copy from before.
Task ClanWar::Count(QString theirClan)
{
    const auto clans = ClansManager::instance;
    const int scoreBefore = clans->OwnMember()->score, placeBefore = clans->PlaceOf(clans->OwnClan());
    const auto clan = co_await Ask<Clan>(Acting({ .action = u"get_clan_data"_s, .clan_id = theirClan }));
    if (clan)
        theirs->Init(*clan, 0);
    co_await Run(clans->Renew([=, this] {
        const MemberData *member = clans->OwnMember();
        cups = member ? std::max(member->score - scoreBefore, 0) : 0;
        place = clans->PlaceOf(clans->OwnClan());
        climbs = place > 0 && place < placeBefore;
        counted = true;
    }));
}

void ClanWar::GoOn()
{
    Panels::instance->ClosePopup(panel);
    OwnPlayer::instance->SkipPanel();
}

#include "moc_ClanWar.cpp"
