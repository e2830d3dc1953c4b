#include "Clans.h"

#include "core/records/MapType.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Times.h"
#include "localserver/api/Gifts.h"
#include "localserver/api/Letters.h"
#include "localserver/api/OnlinePlay.h"
#include "localserver/api/Profiles.h"
#include "localserver/chat/Channels.h"
#include "localserver/rooms/Results.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int Cups = 30;       // for a win
constexpr int LowestLevel = 7; // below it, a clan can't fight
enum { InfiniteDuel = 1, DoubleScore = 3, NoDuelPenalty = 4 };

const Tables tables("clan_wars",
                    { "CREATE TABLE clan_seasons (number INTEGER, since INTEGER)",
                      "CREATE TABLE clan_wars (season INTEGER, ended INTEGER, p1 TEXT, p1_clan INTEGER,"
                      " p1_score INTEGER, p2 TEXT, p2_clan INTEGER, p2_score INTEGER, result TEXT)",
                      "CREATE INDEX wars_by_end ON clan_wars (ended)" });

struct War {
    int season = 0;
    qint64 ended = 0;
    QString p1, p2;
    int p1_clan = 0, p2_clan = 0, p1_score = 0, p2_score = 0;
    QString result = "";

    void Fields(FieldList &list)
    {
        list("season", season)("ended", ended)("p1", p1)("p1_clan", p1_clan)("p1_score", p1_score)("p2", p2);
        list("p2_clan", p2_clan)("p2_score", p2_score)("result", result);
    }
};

struct Counted {
    int number = 0;
    qint64 since = 0;
    void Fields(FieldList &list) { list("number", number)("since", since); }
};

bool MayFightToday(const Clan &clan)
{
    return clan.level >= LowestLevel && (clan.Works(InfiniteDuel) || clan.WarsToday() < clan.level);
}

// --- the wars' results

void Count(WarFought &fought)
{
    std::array<Nullable<ClanMember>, 2> fighters{ ClanMember::Of(fought.players[0]),
                                                  ClanMember::Of(fought.players[1]) };
    if (!ClanSeason::Now().IsActive() || !fighters[0] || !fighters[1] ||
        fighters[0]->clan == fighters[1]->clan)
        return;
    const auto mayFight = [](const auto &fighter) {
        return fighter->MayFight() && MayFightToday(*Clan::WithId(fighter->clan));
    };
    if (!fought.isOver && !std::ranges::all_of(fighters, mayFight))
        return;
    fought.counts = true;
    const bool isWon = fought.points[0] != fought.points[1];
    const int winner = fought.points[1] > fought.points[0];
    bool isDouble = false, isSpared = false;
    for (int i = 0; i < 2; ++i) {
        Clan clan = *Clan::WithId(fighters[i]->clan);
        ClanMember member = *fighters[i];
        if (!fought.isOver) {
            clan.wars = clan.WarsToday() + 1;
            clan.war_day = TehranDay();
            ++member.wars;
        } else if (isWon && i == winner) {
            isDouble = clan.Works(DoubleScore);
            const int cups = Cups * (isDouble ? 2 : 1);
            clan.score += cups;
            member.score += cups;
        } else if (isWon) {
            isSpared = clan.Works(NoDuelPenalty);
            clan.score = std::max(clan.score - (isSpared ? 0 : Cups / 3), 0);
        }
        clan.Save();
        member.Save();
    }
    if (fought.isOver)
        Database::Run("INSERT INTO clan_wars VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?)", ClanSeason::Now().number,
                      Now(), fought.players[0], fighters[0]->clan, fought.points[0], fought.players[1],
                      fighters[1]->clan, fought.points[1],
                      isDouble   ? u"Booster"_s
                      : isSpared ? u"Mercy"_s
                                 : u"Win"_s);
}

const Listener<WarFought> wars([](WarFought &fought) { Database::AllOrNothing([&] { Count(fought); }); });

// --- requests

Response Status(const Request &)
{
    return Json{ { "active", ClanSeason::Now().IsActive() }, { "time", DateText().toStdString() } };
}

Response Limit(const Request &request)
{
    return MayFightToday(*Clan::WithId(ClanMember::Asking(request).clan)) ? u"ok"_s : u"limit"_s;
}

// Only checks the limit: the war is counted when its game begins.
Response Begin(const Request &request)
{
    return MayFightToday(*Clan::WithId(ClanMember::Asking(request).clan)) ? u"war"_s : u"limit"_s;
}

// Confirms a win that the room server has judged and counted already.
Response Won(const Request &request)
{
    const QString loser = request.Text(u"loser_id"_s);
    if (!Database::One<int>(
            "SELECT 1 FROM clan_wars WHERE ended > ? AND ((p1 = ? AND p2 = ? AND p1_score > p2_score)"
            " OR (p2 = ? AND p1 = ? AND p2_score > p1_score))",
            Now() - 3600, request.player, loser, request.player, loser))
        throw Refusal(409, u"no such war"_s);
    return u"data update"_s;
}

std::string NameOf(const QString &player)
{
    return TextOf(ExposedOf(player), "name").toStdString();
}

// For the member himself, the clan's creator, and administrators.
Response Report(const Request &request)
{
    const auto member = ClanMember::Of(request.Text(u"requested_client_id"_s));
    const ClanMember asking = ClanMember::Asking(request);
    const bool isLed = member && member->clan == asking.clan && asking.role == 2;
    if (!member || !(isLed || asking.player == member->player || IsChatAdmin(asking.player)))
        throw Refusal(403, u"not allowed"_s);
    const bool isDaily = request.Text(u"action"_s) == u"daily_report"_s;
    const ClanSeason season = ClanSeason::Now();
    if (!isDaily && !season.IsActive())
        return u"no season found"_s;
    int won = 0, lost = 0, cups = 0;
    Json all = Json::array(), results = Json::array();
    const qint64 since = isDaily ? TehranDay() * Day - Tehran : season.start;
    for (const War &war : Database::All<War>("SELECT * FROM clan_wars WHERE (p1 = ? OR p2 = ?) AND season = ?"
                                             " AND ended >= ? ORDER BY ended DESC, rowid DESC LIMIT 100",
                                             member->player, member->player, season.number, since)) {
        const bool isFirst = war.p1 == member->player;
        const int own = isFirst ? war.p1_score : war.p2_score, other = isFirst ? war.p2_score : war.p1_score;
        won += own > other;
        lost += own < other;
        cups += own > other ? Cups * (war.result == u"Booster"_s ? 2 : 1) : 0;
        results.push_back(war.result.toStdString());
        all.push_back({ { "end_time", DateText(war.ended).toStdString() },
                        { "p1", NameOf(war.p1) },
                        { "p1_id", war.p1.toStdString() },
                        { "p1_clan_id", std::to_string(war.p1_clan) },
                        { "p1_score", war.p1_score },
                        { "p2", NameOf(war.p2) },
                        { "p2_id", war.p2.toStdString() },
                        { "p2_clan_id", std::to_string(war.p2_clan) },
                        { "p2_score", war.p2_score } });
    }
    return Json{ { "win_count", won },
                 { "lose_count", lost },
                 { "final_score", cups },
                 { "results", results },
                 { "wars_players", all } };
}

// --- the season and its prizes

const Listener<PreparingOnlineData> inLobby([](PreparingOnlineData &online) {
    online.data["is_season_active"] = ClanSeason::Now().IsActive();
    online.data["season_category_type"] = int(MapType::Duel);
});

struct Prize {
    int coin = 0, gem = 0, cup = -1; // a trophy that the clan itself gets
};

std::vector<Prize> Prizes()
{
    std::vector<Prize> prizes;
    for (const Json &step : Configuration::Steps("clan_prizes")) {
        Prize &prize = prizes.emplace_back();
        for (const Json &item : step.at("rewards")) {
            int &what = item.at("item") == "coin"  ? prize.coin
                        : item.at("item") == "cup" ? prize.cup
                                                   : prize.gem;
            what = TextOf(item, "item_count").toInt();
        }
    }
    return prizes;
}

Response Season(const Request &)
{
    const ClanSeason season = ClanSeason::Now();
    Json rewards = Json::array();
    for (const Prize &prize : Prizes())
        rewards.push_back({ { "coin", prize.coin },
                            { "gem", prize.gem },
                            { "border", -1 },
                            { "avatar", -1 },
                            { "cup", prize.cup } });
    // The game skips the first slide, and shows its own picture on the second.
    Json slides = Json::array();
    for (const char *picture : { "", "", "films/clans.jpg", "films/treasure.jpg" })
        slides.push_back({ { "id", slides.size() }, { "image_url", picture }, { "image_link", "" } });
    return Json{ { "start_date", season.start },
                 { "end_date", season.end },
                 { "name", u"Season %1_فصل %1"_s.arg(season.number + 1).toStdString() },
                 { "season_id", std::to_string(season.number) },
                 { "rewards", rewards },
                 { "slider", slides } };
}

// The creator divides the whole prize among the clan's members.
Response ShareOut(const Request &request)
{
    const ClanSeason season = ClanSeason::Now();
    const ClanMember creator = ClanMember::Creator(request);
    Clan clan = *Clan::WithId(creator.clan);
    const auto prizes = Prizes();
    if (clan.rewarded)
        return u"before"_s;
    if (Now() < season.end || clan.score == 0 || clan.Place() > int(prizes.size()))
        throw Refusal(409, u"no prize"_s);
    const Json parts = AnyJson(request.Text(u"clan_rewards_data"_s));
    qint64 coins = 0, tickets = 0;
    std::map<QString, Json> gifts;
    for (const Json &part : parts.is_array() ? parts : Json::array()) {
        const Json gift = part.is_object() ? part.value("gift", Json::object()) : Json::object();
        const int coin = gift.is_object() ? TextOf(gift, "coin").toInt() : -1;
        const int ticket = gift.is_object() ? TextOf(gift, "ticket").toInt() : -1;
        const QString player = part.is_object() ? TextOf(part, "client_id") : QString();
        const auto member = ClanMember::Of(player);
        if (coin < 0 || ticket < 0 || !member || member->clan != clan.id || gifts.contains(player))
            throw Refusal(400, u"no such part"_s);
        coins += coin;
        tickets += ticket;
        gifts[player] = { { "coin", coin }, { "ticket", ticket } };
    }
    const Prize &prize = prizes.at(clan.Place() - 1);
    if (coins != prize.coin || tickets != prize.gem)
        throw Refusal(400, u"not the prize"_s);
    for (const auto &[player, gift] : gifts) {
        if (gift["coin"] != 0 || gift["ticket"] != 0)
            Letter{ .type = u"gift"_s,
                    .title = u"جایزهٔ فصل اکیپ"_s,
                    .msg = u"سهم تو از جایزهٔ اکیپ"_s,
                    .gift = MakeGift(gift) }
                .SendTo(player);
    }
    if (prize.cup >= 0)
        Database::Run("INSERT INTO clan_cups VALUES (?, ?)", clan.id, prize.cup);
    clan.rewarded = true;
    clan.Save();
    return u"gift ok"_s;
}

const Operations operations(Caller::Player, { { "clans?action=session_status", Status },
                                              { "clans?action=check_limit", Limit },
                                              { "clans?action=war", Begin },
                                              { "clans?action=win", Won },
                                              { "clans?action=daily_report", Report },
                                              { "clans?action=season_report", Report },
                                              { "clan_seasons_reward", ShareOut } });
const Operations forAll(Caller::Game, { { "clan_seasons", Season } });

}

bool ClanSeason::IsActive() const
{
    return start <= Server::Now() && Server::Now() < end;
}

// A pause comes first, in which players can join clans, and then the wars. A season's result is shown during
// the first half of the next pause.
ClanSeason ClanSeason::Now()
{
    const qint64 pause = std::max(Configuration::Setting("clan_pause_minutes"), 1) * 60,
                 war = std::max(Configuration::Setting("clan_season_minutes"), 1) * 60, whole = pause + war;
    auto counted = Database::One<Counted>("SELECT * FROM clan_seasons");
    const auto isFarAhead = [&] { // it was stored while the clock was wrong
        return counted->since + counted->number * whole > Server::Now() + whole && !IsClockWrong();
    };
    if (!counted || isFarAhead()) {
        counted = Counted{ .number = -1, .since = Server::Now() };
        Database::Run("DELETE FROM clan_seasons");
        Database::Run("INSERT INTO clan_seasons VALUES (-1, ?)", counted->since);
    }
    const qint64 passed = std::max<qint64>(Server::Now() - counted->since, 0);
    int number = int(passed / whole);
    if (number > 0 && passed % whole < pause / 2)
        --number;
    if (number > counted->number) {
        Database::Run("UPDATE clan_seasons SET number = ?", number);
        Database::Run("UPDATE clans SET score = 0, rewarded = 0");
        Database::Run("UPDATE clan_members SET score = 0, wars = 0");
    }
    const qint64 begins = counted->since + number * whole + pause;
    return { number, begins, begins + war };
}
