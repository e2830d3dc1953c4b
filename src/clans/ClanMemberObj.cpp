#include "ClanMemberObj.h"

#include "ClansManager.h"

#include "core/store/PlayerData.h"
#include "hokm/rooms/RoomOnlinePlayer.h"
#include "player/BasePlayer.h"
#include "social/chat/ChatManager.h"
#include "stage/LazyScreen.h"

using namespace Qt::StringLiterals;

namespace {

// Returns the border's number as online games use it. Special borders replace the chosen one.
int BorderOf(const ClanMember &member)
{
    bool isNumber = false;
    const int legendary = member.legendary_boarder.toInt(&isNumber);
    const int special = PlayerLook::BorderOf(member.is_king.compare(u"true"_s, Qt::CaseInsensitive) == 0,
                                             isNumber ? legendary : -1);
    return special ? special : member.boarder.toInt();
}

}

void ClanMemberObj::Init(const ClanMember &member, const MemberData &inClan)
{
    info = member;
    data = inClan;
    PlayerLook look = PlayerLook::Of({ .PlayerId = data.client_id,
                                       .Name = member.name,
                                       .Border = BorderOf(member),
                                       .Avatar = member.avatar.toInt(),
                                       .VerificationType = member.verificationType });
    look.vip = member.VIP == 1;
    look.vipm = member.VIPm == 1;
    basePlayer->PlayerSetup(look, { .particles = false });
    creator = data.is_creator;
    admin = data.is_admin && !data.is_creator;
    dueller = data.is_dueller || data.is_creator;
    mine = data.client_id == PlayerData::OwnId();
    donate = data.donate;
    clanWarScore = data.score;
    const auto clans = ClansManager::instance;
    const bool leads = clans->isCreator || clans->isAdmin;
    warCount = leads && data.clan_id == clans->OwnClan().clan_id ? data.war_count : -1;
}

// Admins can't manage the creator or each other. If there is nothing to manage, the profile opens.
void ClanMemberObj::ShowMenu()
{
    const auto clans = ClansManager::instance;
    const bool looksAfterAll = ChatManager::instance->IsChatAdmin();
    const bool isOurs = clans->HasClan() && data.clan_id == clans->OwnClan().clan_id;
    const bool leads = clans->isCreator || clans->isAdmin;
    const bool mayTouch = clans->isCreator || looksAfterAll || !(data.is_admin || data.is_creator);
    if ((isOurs || looksAfterAll) && leads && mayTouch)
        clans->OpenMenu(*this);
    else
        basePlayer->OnClickAvatar();
}

#include "moc_ClanMemberObj.cpp"
