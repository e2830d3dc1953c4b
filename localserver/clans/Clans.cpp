#include "Clans.h"

#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Idempotency.h"
#include "localserver/Times.h"
#include "localserver/api/Blocks.h"
#include "localserver/api/Dues.h"
#include "localserver/api/GiftCardOrder.h"
#include "localserver/api/Letters.h"
#include "localserver/api/Profanity.h"
#include "localserver/api/Profiles.h"
#include "localserver/api/Pushes.h"
#include "localserver/chat/Channels.h"
#include "localserver/voice/VoiceRights.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int Listed = 100;
constexpr int Glance = 3; // seconds until a member's game shows another one's change
const QString YourClan = u"اکیپ تو"_s;

const Tables tables(
    "clans",
    { "CREATE TABLE clans (id INTEGER PRIMARY KEY AUTOINCREMENT, name TEXT UNIQUE COLLATE NOCASE, flag "
      "INTEGER,"
      " level INTEGER, score INTEGER, donate INTEGER, goal INTEGER, min_level INTEGER, open INTEGER,"
      " rewarded INTEGER, wars INTEGER, war_day INTEGER, bio TEXT, rules TEXT, permissions TEXT)",
      "CREATE TABLE clan_members (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE,"
      " clan INTEGER REFERENCES clans(id) ON DELETE CASCADE, role INTEGER, dueller INTEGER, donate INTEGER,"
      " score INTEGER, wars INTEGER)",
      "CREATE INDEX members_of_clan ON clan_members (clan)",
      "CREATE TABLE clan_requests (clan INTEGER REFERENCES clans(id) ON DELETE CASCADE,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, PRIMARY KEY (clan, player))",
      "CREATE TABLE clan_stones (clan INTEGER REFERENCES clans(id) ON DELETE CASCADE, stone INTEGER,"
      " uses INTEGER, donate INTEGER, until INTEGER, PRIMARY KEY (clan, stone))",
      "CREATE TABLE clan_cups (clan INTEGER REFERENCES clans(id) ON DELETE CASCADE, cup INTEGER)",
      "CREATE TABLE clan_turns (clan INTEGER PRIMARY KEY REFERENCES clans(id) ON DELETE CASCADE, player TEXT,"
      " since INTEGER)" });

// Makes the player's game reload its clan. Without a text, he sees no notice.
void Notify(const QString &player, const QString &words = {})
{
    Push{
        .title = words.isEmpty() ? QString() : YourClan,
        .body = words,
        .properties = { { u"type"_s, u"clan"_s } }
    }.SendTo(player);
}

// If the creator has deleted his account, the member with the next highest role replaces him. A clan without
// members is deleted.
void FindHeir(int clan)
{
    if (Database::One<int>("SELECT 1 FROM clan_members WHERE clan = ? AND role = 2", clan))
        return;
    const auto heir = Database::One<QString>("SELECT player FROM clan_members WHERE clan = ?"
                                             " ORDER BY role DESC, rowid LIMIT 1",
                                             clan);
    if (!heir) {
        Database::Run("DELETE FROM clans WHERE id = ?", clan);
        return;
    }
    Database::Run("UPDATE clan_members SET role = 2 WHERE player = ?", *heir);
    Notify(*heir, u"حالا اکیپ %1 مال توست"_s.arg(Clan::WithId(clan)->name));
}

std::vector<ClanMember> MembersOf(const Clan &clan)
{
    return Database::All<ClanMember>(
        "SELECT * FROM clan_members WHERE clan = ? ORDER BY role DESC, score DESC,"
        " donate DESC, rowid",
        clan.id);
}

int MembersCap(const Clan &clan)
{
    return ClanLevelSetting(clan.level, "max_member");
}

bool Allows(const Clan &clan, const char *permission)
{
    return TextOf(AnyJson(clan.permissions), permission) == u"1"_s;
}

bool MayAccept(const ClanMember &leader, const Clan &clan)
{
    return leader.role == 2 || (leader.role == 1 && Allows(clan, "canAdminsAcceptRequests"));
}

// --- clans as players see them

Json AsJson(const Clan &clan)
{
    const std::string id = std::to_string(clan.id);
    const Json cups{ { "chamber_cups", Database::All<int>("SELECT cup FROM clan_cups WHERE clan = ?"
                                                          " ORDER BY rowid",
                                                          clan.id) } };
    return { { "clan_id", id },
             { "name", clan.name.toStdString() },
             { "permissions", clan.permissions.toStdString() },
             { "expose_data", cups.dump() },
             { "level", clan.level },
             { "score", clan.score },
             { "war_limit", std::min(clan.WarsToday(), clan.level) },
             { "min_level", clan.min_level },
             { "is_sub_active", clan.open },
             { "season_reward_received", clan.rewarded || clan.score == 0 }, // nothing left to share out
             { "bio", clan.bio.toStdString() },
             { "rules", clan.rules.toStdString() },
             { "members_cap", MembersCap(clan) },
             { "donate", clan.donate },
             { "donate_max", ClanLevelSetting(clan.level, "ticketForNextLevel") },
             { "border_index", ClanLevelSetting(clan.level, "borderIndex") },
             { "flag_index", clan.flag },
             { "member_count",
               *Database::One<int>("SELECT count(*) FROM clan_members WHERE clan = ?", clan.id) } };
}

Json WholeOf(const Clan &clan, bool isMember)
{
    Json json = AsJson(clan), members = Json::array(), shown = Json::array();
    for (const ClanMember &member : MembersOf(clan)) {
        members.push_back({ { "client_id", member.player.toStdString() },
                            { "clan_id", std::to_string(clan.id) },
                            { "donate", member.donate },
                            { "is_admin", member.role == 1 },
                            { "is_creator", member.role == 2 },
                            { "is_dueller", member.dueller },
                            { "score", member.score },
                            { "war_count", member.wars } });
        const Json exposed = ExposedOf(member.player);
        Json look = Json::object();
        for (const char *key : { "name", "avatar", "back_card", "boarder", "is_king", "legendary_boarder" })
            look[key] = TextOf(exposed, key).toStdString();
        for (const char *key : { "VIP", "VIPm", "VERIFICATION_TYPE" })
            look[key] = TextOf(exposed, key).toInt();
        shown.push_back(look);
    }
    json["members_data"] = members;
    json["members_expose_data"] = shown;
    json["stones"] = clan.Stones();
    if (isMember) {
        json["chat_id"] = std::to_string(clan.id) + "-chat";
        json["voice_chat_id"] = std::to_string(clan.id) + "-voice";
    }
    return json;
}

Response List(const Request &request)
{
    ClanSeason::Now();
    for (const int clan : Database::All<int>("SELECT id FROM clans WHERE id NOT IN"
                                             " (SELECT clan FROM clan_members WHERE role = 2)"))
        FindHeir(clan);
    Json all = Json::array();
    for (const Clan &clan :
         Database::All<Clan>("SELECT * FROM clans ORDER BY score DESC, level DESC, id LIMIT ?", Listed))
        all.push_back(AsJson(clan));
    Json json{ { "clans_data", all }, { "my_clan_data", nullptr } };
    if (const auto member = ClanMember::Of(request.player))
        json["my_clan_data"] = WholeOf(*Clan::WithId(member->clan), true);
    return json;
}

Response Show(const Request &request)
{
    const auto clan = Clan::WithId(request.Number(u"clan_id"_s));
    if (!clan)
        throw Refusal(404, u"no such clan"_s);
    const auto member = ClanMember::Of(request.player);
    return WholeOf(*clan, member && member->clan == clan->id);
}

// --- founding, joining, leaving

Response Create(const Request &request)
{
    if (WasDone(request) && ClanMember::Of(request.player))
        return u"clan created"_s;
    const QString name = Censored(request.Text(u"clan_name"_s).simplified().left(20), u"***"_s);
    if (ClanSeason::Now().IsActive())
        throw Refusal(409, u"create close"_s);
    if (ClanMember::Of(request.player))
        throw Refusal(409, u"you create a clan before"_s);
    if (name.isEmpty())
        throw Refusal(400, u"no name"_s);
    if (Database::One<int>("SELECT id FROM clans WHERE name = ?", name))
        throw Refusal(409, u"duplicate name"_s);
    Database::Run("INSERT INTO clans VALUES (NULL, ?, ?, 1, 0, 0, 0, 20, 1, 0, 0, 0, '', '', '{}')", name,
                  std::clamp(request.Number(u"flag_index"_s), 0, 7));
    ClanMember{ .player = request.player,
                .clan = *Database::One<int>("SELECT id FROM clans WHERE name = ?", name),
                .role = 2 }
        .Save();
    return u"clan created"_s;
}

// Everybody who may accept new members gets the request by letter. It can be sent again once they have read
// it.
Response Ask(const Request &request)
{
    const auto clan = Clan::WithId(request.Number(u"clan_name"_s));
    if (!clan)
        throw Refusal(404, u"no such clan"_s);
    if (!clan->open)
        throw Refusal(409, u"closed"_s);
    if (ClanMember::Of(request.player))
        throw Refusal(409, u"you have a clan"_s);
    const Json shown = ExposedOf(request.player);
    const QString name = TextOf(shown, "name"), level = TextOf(shown, "boarder");
    if (!level.isEmpty() && level.toInt() < clan->min_level)
        throw Refusal(409, u"level"_s);
    Database::Run("INSERT OR IGNORE INTO clan_requests VALUES (?, ?)", clan->id, request.player);
    const Letter letter{ .type = u"member_accept"_s,
                         .title = u"درخواست عضویت در اکیپ"_s,
                         .msg = name + u" می‌خواهد عضو اکیپ "_s + clan->name + u" شود"_s,
                         .link = request.player };
    for (const ClanMember &member : MembersOf(*clan)) {
        if (MayAccept(member, *clan) && !Blocks::Has(member.player, request.player) &&
            !letter.IsNewFor(member.player))
            letter.SendTo(member.player);
    }
    return u"send"_s;
}

Response Accept(const Request &request)
{
    const ClanMember leader = ClanMember::Asking(request);
    const Clan clan = *Clan::WithId(leader.clan);
    const QString player = request.Text(u"requested_client_id"_s);
    if (!MayAccept(leader, clan))
        throw Refusal(403, u"not allowed"_s);
    if (ClanSeason::Now().IsActive())
        return u"sub close"_s;
    if (ClanMember::Of(player))
        return u"you have a clan"_s;
    if (!Database::One<int>("SELECT 1 FROM clan_requests WHERE clan = ? AND player = ?", clan.id, player))
        throw Refusal(404, u"he hasn't asked"_s);
    if (int(MembersOf(clan).size()) >= MembersCap(clan))
        throw Refusal(409, u"full"_s);
    ClanMember{ .player = player, .clan = clan.id }.Save();
    Database::Run("DELETE FROM clan_requests WHERE player = ?", player);
    Letter{ .title = u"خوش آمدی!"_s, .msg = u"حالا عضو اکیپ %1 هستی"_s.arg(clan.name) }.SendTo(player,
                                                                                               u"clan"_s);
    return u"clan joined"_s;
}

// The member named in the request, if the asking one has the higher role.
ClanMember Led(const Request &request, const ClanMember &leader)
{
    const auto member = ClanMember::Of(request.Text(u"requested_client_id"_s));
    const bool isOurs = member && member->clan == leader.clan;
    if (!isOurs && leader.role > 0)
        throw Refusal(404, u"no such member"_s); // he has left the clan
    if (!isOurs || member->role >= leader.role)
        throw Refusal(403, u"not allowed"_s);
    return *member;
}

Response Remove(const Request &request)
{
    const ClanMember asking = ClanMember::Asking(request);
    const bool leaves = request.Text(u"requested_client_id"_s) == request.player;
    const ClanMember member = leaves ? asking : Led(request, asking);
    if (ClanSeason::Now().IsActive())
        return u"remove close"_s;
    Database::Run("DELETE FROM clan_members WHERE player = ?", member.player);
    Publish(ChannelLeft{ QString::number(member.clan) + u"-chat"_s, member.player });
    if (!leaves)
        Letter{ .title = YourClan, .msg = u"دیگر عضو اکیپ %1 نیستی"_s.arg(Clan::WithId(member.clan)->name) }
            .SendTo(member.player, u"clan"_s);
    FindHeir(member.clan);
    return u"leave clan"_s;
}

// --- roles and settings

Response ChangeRole(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    ClanMember member = Led(request, ClanMember::Creator(request));
    if (action.contains(u"admin"_s))
        member.role = action == u"admin"_s;
    else
        member.dueller = action == u"dueller"_s;
    member.Save();
    static const std::map<QString, QString> notices{ { u"admin"_s, u"حالا مدیر اکیپ %1 هستی"_s },
                                                     { u"remove_admin"_s, u"دیگر مدیر اکیپ %1 نیستی"_s },
                                                     { u"dueller"_s, u"حالا جنگجوی اکیپ %1 هستی"_s },
                                                     { u"remove_dueller"_s,
                                                       u"دیگر جنگجوی اکیپ %1 نیستی"_s } };
    Notify(member.player, notices.at(action).arg(Clan::WithId(member.clan)->name));
    return action == u"remove_admin"_s ? u"remove"_s : action;
}

// If two members open or close the clan at the same moment, they want the same: the second request mustn't
// undo the first.
bool IsDoneAlready(const ClanMember &member)
{
    if (Database::One<int>("SELECT 1 FROM clan_turns WHERE clan = ? AND player != ? AND abs(since - ?) < ?",
                           member.clan, member.player, Now(), Glance))
        return true;
    Database::Run("INSERT OR REPLACE INTO clan_turns VALUES (?, ?, ?)", member.clan, member.player, Now());
    return false;
}

Response Change(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    const ClanMember member = ClanMember::Asking(request);
    Clan clan = *Clan::WithId(member.clan);
    const auto mayIf = [&](const char *permission) {
        if (member.role != 2 && !(member.role == 1 && permission && Allows(clan, permission)))
            throw Refusal(403, u"not allowed"_s);
    };
    QString what;
    if (action == u"change_bio"_s) {
        mayIf("canEditBio");
        clan.bio = Censored(request.Text(u"bio"_s).left(150), u"***"_s);
        what = u"bio"_s;
    } else if (action == u"change_rules"_s) {
        mayIf(nullptr);
        clan.rules = Censored(request.Text(u"rules"_s).left(2000), u"***"_s); // 500, and their line breaks
        what = u"rules"_s;
    } else if (action == u"change_clan_state"_s) {
        mayIf("canOpenClose");
        clan.open ^= !IsDoneAlready(member);
        what = u"state"_s;
    } else if (action == u"change_min_level"_s) {
        mayIf("canChangeMinLevel");
        clan.min_level = std::clamp(request.Number(u"min_level"_s), 20, 10'000);
        what = u"level"_s;
    } else {
        mayIf(nullptr);
        const Json wanted = AnyJson(request.Text(u"permission"_s));
        if (!wanted.is_object())
            throw Refusal(400, u"no permissions"_s);
        Json held = Json::object();
        for (const char *key :
             { "canOpenClose", "canChangeMinLevel", "canEditBio", "canAdminsAcceptRequests" })
            held[key] = int(TextOf(wanted, key) == u"1"_s);
        clan.permissions = QString::fromStdString(held.dump());
        what = u"permission"_s;
    }
    clan.Save();
    return what + u" update"_s;
}

const Operations operations(Caller::Player, { { "clans?action=get_clans_list", List },
                                              { "clans?action=get_clan_data", Show },
                                              { "clans?action=create", Create },
                                              { "clans?action=send_invite", Ask },
                                              { "clans?action=sub_member", SeenByMates<Accept> },
                                              { "clans?action=remove_member", SeenByMates<Remove> },
                                              { "clans?action=admin", SeenByMates<ChangeRole> },
                                              { "clans?action=remove_admin", SeenByMates<ChangeRole> },
                                              { "clans?action=dueller", SeenByMates<ChangeRole> },
                                              { "clans?action=remove_dueller", SeenByMates<ChangeRole> },
                                              { "clans?action=change_bio", SeenByMates<Change> },
                                              { "clans?action=change_rules", SeenByMates<Change> },
                                              { "clans?action=change_clan_state", SeenByMates<Change> },
                                              { "clans?action=change_min_level", SeenByMates<Change> },
                                              { "clans?action=set_permission", SeenByMates<Change> } });

// --- for other features

const Listener<ChannelEntered> entered([](ChannelEntered &asked) {
    const auto member = ClanMember::Of(asked.player);
    if (!member || asked.channel != QString::number(member->clan) + u"-chat"_s)
        return;
    asked.rights.reads = asked.rights.writes = true;
    asked.rights.removes = member->role > 0;
});

const Listener<VoiceChannelEntered> spoken([](VoiceChannelEntered &asked) {
    const auto member = ClanMember::Of(asked.player);
    asked.allowed |= member && asked.channel == QString::number(member->clan) + u"-voice"_s;
});

// The creator may mute every member, and an admin those without a role.
const Listener<VoicePropertyChanged> muted([](VoicePropertyChanged &asked) {
    const auto member = ClanMember::Of(asked.player), other = ClanMember::Of(asked.key);
    const bool isOurs = member && other && member->clan == other->clan && member->player != other->player &&
                        asked.channel == QString::number(member->clan) + u"-voice"_s;
    asked.allowed |= isOurs && (member->role == 2 || (member->role == 1 && other->role == 0));
});

const Listener<ClanGiftMade> gifts([](ClanGiftMade &gift) {
    const auto giver = ClanMember::Of(gift.giver);
    if (!giver)
        return;
    for (const ClanMember &member : MembersOf(*Clan::WithId(giver->clan))) {
        if (member.player == gift.giver)
            continue;
        Letter{ .type = u"gift"_s,
                .title = u"هدیه برای اکیپ"_s,
                .msg = u"یکی از اکیپت برایت هدیه فرستاده"_s,
                .gift = gift.code }
            .SendTo(member.player);
        ++gift.members;
    }
});

const Listener<ClanMatesCounted> mates([](ClanMatesCounted &asked) {
    if (const auto member = ClanMember::Of(asked.player))
        asked.others = int(MembersOf(*Clan::WithId(member->clan)).size()) - 1;
});

const Listener<ProfileShown> profiles([](ProfileShown &shown) {
    if (const auto member = ClanMember::Of(shown.player))
        shown.profile["clan"] = AsJson(*Clan::WithId(member->clan));
});

}

// --- the records

void Clan::Fields(FieldList &list)
{
    list("id", id)("name", name)("flag", flag)("level", level)("score", score)("donate", donate)("goal",
                                                                                                 goal);
    list("min_level", min_level)("open", open)("rewarded", rewarded)("wars", wars)("war_day", war_day);
    list("bio", bio)("rules", rules)("permissions", permissions);
}

void Clan::Save() const
{
    Database::Run(
        "UPDATE clans SET level = ?, score = ?, donate = ?, goal = ?, min_level = ?, open = ?, rewarded = ?,"
        " wars = ?, war_day = ?, bio = ?, rules = ?, permissions = ? WHERE id = ?",
        level, score, donate, goal, min_level, open, rewarded, wars, war_day, bio, rules, permissions, id);
}

Nullable<Clan> Clan::WithId(int id)
{
    return Database::One<Clan>("SELECT * FROM clans WHERE id = ?", id);
}

int Clan::WarsToday() const
{
    return war_day == TehranDay() ? wars : 0;
}

int Clan::Place() const
{
    const auto all = Database::All<int>("SELECT id FROM clans ORDER BY score DESC, level DESC, id");
    return int(std::ranges::find(all, id) - all.begin()) + 1;
}

void ClanMember::Fields(FieldList &list)
{
    list("player", player)("clan", clan)("role", role)("dueller", dueller)("donate", donate)("score", score);
    list("wars", wars);
}

void ClanMember::Save() const
{
    Database::Put("clan_members", *this);
}

Nullable<ClanMember> ClanMember::Of(const QString &player)
{
    return Database::One<ClanMember>("SELECT * FROM clan_members WHERE player = ?", player);
}

void ClanMember::CallMates() const
{
    for (const QString &other : Database::All<QString>(
             "SELECT player FROM clan_members WHERE clan = ? AND player != ?", clan, player))
        Notify(other);
}

ClanMember ClanMember::Asking(const Request &request)
{
    const auto member = Of(request.player);
    if (!member)
        throw Refusal(403, u"no clan"_s);
    return *member;
}

ClanMember ClanMember::Creator(const Request &request)
{
    const ClanMember member = Asking(request);
    if (member.role != 2)
        throw Refusal(403, u"not allowed"_s);
    return member;
}

int Server::ClanLevelSetting(int level, const char *name)
{
    for (const Json &step : Configuration::Steps("clan_levels")) {
        if (TextOf(step, "name").toInt() == level)
            return Configuration::ValueIn(step, name).toInt();
    }
    return 0;
}
