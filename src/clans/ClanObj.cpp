#include "ClanObj.h"

#include "ClansManager.h"

void ClanObj::Init(const Clan &clan, int place)
{
    info = clan;
    isOwn = !clan.clan_id.isEmpty() && clan.clan_id == ClansManager::instance->OwnClan().clan_id;
    clanName = clan.name;
    bio = clan.Bio();
    rules = clan.Rules();
    flag = clan.flag_index;
    border = clan.border_index;
    index = place;
    level = clan.level;
    cup = clan.score;
    capacity = clan.members_data.empty() ? clan.member_count : int(clan.members_data.size());
    membersCap = clan.members_cap;
    wars = clan.level - clan.war_limit;
    minLevel = clan.min_level;
    donate = clan.donate;
    donateMax = clan.donate_max;
    open = clan.is_sub_active;
    QList<int> working;
    for (const Stone &stone : clan.stones) {
        if (isOwn && clan.Works(DonateGoal(stone.stone_index)))
            working.append(stone.stone_index);
    }
    stones = working;
    const auto won = clan.GetData().ChamberCups;
    cups = QList<int>(won.begin(), won.end());
}

void ClanObj::ShowMembers()
{
    if (isOwn)
        ClansManager::instance->ShowMyClan();
    else
        ClansManager::instance->SelectClan(info, true, false);
}

#include "moc_ClanObj.cpp"
