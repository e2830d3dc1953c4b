#include "ClanRecords.h"

#include "core/util/EnumerableUtil.h"
#include "platform/Guarded.h"
#include "player/TimeManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

// The server may send a pair of quotes for an empty text.
QString Typed(const QString &text)
{
    return text == u"\"\""_s ? QString() : text;
}

template <class Record>
Record Inner(const QString &json)
{
    Record record;
    if (!json.isEmpty())
        Guarded("Reading a clan's data", [&] { record = FromDocument<Record>(json); });
    return record;
}

}

void MemberData::Fields(FieldList &list)
{
    list("client_id", client_id)("clan_id", clan_id)("donate", donate)("is_admin", is_admin);
    list("is_creator", is_creator)("is_dueller", is_dueller)("score", score)("xp", xp)("war_count",
                                                                                       war_count);
}

void ClanMember::Fields(FieldList &list)
{
    list("name", name)("VIP", VIP)("VIPm", VIPm)("avatar", avatar)("back_card", back_card);
    list("boarder", boarder)("is_king", is_king)("legendary_boarder", legendary_boarder);
    list("vnn_token", vnn_token)("fcm_token_new", fcm_token_new)("VERIFICATION_TYPE", verificationType);
}

void Stone::Fields(FieldList &list)
{
    list("stone_index", stone_index)("count", count)("donate", donate)("base_price", base_price);
    list("max_donate", max_donate)("end_date", end_date)("chosen", chosen)("min_stone_lvl", min_stone_lvl);
}

void AdminPermissions::Fields(FieldList &list)
{
    list("canOpenClose", canOpenClose)("canChangeMinLevel", canChangeMinLevel)("canEditBio", canEditBio);
    list("canAdminsAcceptRequests", canAdminsAcceptRequests);
}

void ClanData::Fields(FieldList &list)
{
    list("chamber_cups", ChamberCups);
}

ClanData Clan::GetData() const
{
    return Inner<ClanData>(expose_data);
}

AdminPermissions Clan::Permissions() const
{
    return Inner<AdminPermissions>(permissions);
}

QString Clan::Bio() const
{
    return Typed(bio);
}

QString Clan::Rules() const
{
    return Typed(rules).replace(u"@$$@"_s, u"\n"_s);
}

QString Clan::Encoded(const QString &rules)
{
    return QString(rules).replace(u"\n"_s, u"@$$@"_s);
}

const MemberData *Clan::Member(const QString &clientId) const
{
    return EnumerableUtil::First(members_data, &MemberData::client_id, clientId);
}

bool Clan::Works(DonateGoal stone) const
{
    return std::ranges::any_of(stones, [&](const Stone &each) {
        return each.stone_index == int(stone) && TimeManager::SecondsUntil(each.end_date) > 0;
    });
}

void Clan::Fields(FieldList &list)
{
    list("clan_id", clan_id)("name", name)("admins_id", admins_id)("permissions", permissions);
    list("creator_id", creator_id)("expose_data", expose_data)("creator_fcm_token", creator_fcm_token);
    list("level", level)("score", score)("war_limit", war_limit)("min_level", min_level);
    list("is_sub_active", is_sub_active)("season_reward_received", season_reward_received)("min_gem",
                                                                                           min_gem);
    list("bio", bio)("rules", rules)("members_cap", members_cap)("donate", donate)("donate_max", donate_max);
    list("border_index", border_index)("flag_index", flag_index)("voice_ip", voice_ip)("voice_port",
                                                                                       voice_port);
    list("voice_chat_id", voice_chat_id)("chat_id", chat_id)("members_expose_data", members_expose_data);
    list("members_data", members_data)("stones", stones)("member_count", member_count);
}

void ClansData::Fields(FieldList &list)
{
    list("my_clan_data", my_clan_data)("clans_data", clans_data)("season_status", season_status);
}

void WarsPlayer::Fields(FieldList &list)
{
    list("end_time", end_time)("p1", p1)("p1_id", p1_id)("p1_clan_id", p1_clan_id)("p1_score", p1_score);
    list("p2", p2)("p2_id", p2_id)("p2_clan_id", p2_clan_id)("p2_score", p2_score);
}

void MemberReport::Fields(FieldList &list)
{
    list("final_score", final_score)("lose_count", lose_count)("results", results);
    list("wars_players", wars_players)("win_count", win_count);
}

void ActiveSessionResponse::Fields(FieldList &list)
{
    list("active", IsActive)("time", CurrentTime);
}

void ClanSeasonRewards::Fields(FieldList &list)
{
    list("coin", coin)("gem", gem)("border", border)("avatar", avatar)("cup", cup)("season_id", season_id);
}

void ClanSlider::Fields(FieldList &list)
{
    list("id", id)("image_url", image_url)("image_link", image_link);
}

void ClanSeasons::Fields(FieldList &list)
{
    list("end_date", end_date)("start_date", start_date)("bio", bio)("name", name)("season_id", season_id);
    list("rewards", rewards)("slider", slider);
}

void ClanSeasonGift::Fields(FieldList &list)
{
    list("coin", coin)("ticket", ticket);
}

void ClanSeasonReward::Fields(FieldList &list)
{
    list("client_id", client_id)("gift", gift);
}
