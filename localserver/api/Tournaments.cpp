#include "Dues.h"
#include "Gifts.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Presents.h"
#include "Profiles.h"
#include "Sessions.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Idempotency.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <algorithm>
#include <cmath>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables
    tables("tournaments",
           { "CREATE TABLE boosters (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE,"
             " multiplier REAL, since INTEGER, until INTEGER)",
             "CREATE TABLE tournament_deeds (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
             " at INTEGER)",
             "CREATE INDEX deeds_of_player ON tournament_deeds (player, at)" });

const QString Board = u"tournament"_s;

// One tournament a week: announced for half a day, open for six days, then its result is shown.
constexpr qint64 Every = 7 * Day, Announced = Day / 2, Open = 6 * Day;

struct Tournament {
    qint64 number = 0;

    static Tournament Now() { return { Server::Now() / Every }; }
    qint64 Start() const { return number * Every + Announced; }
    qint64 End() const { return Start() + Open; }
    bool IsOpen() const { return Start() <= Server::Now() && Server::Now() < End(); }
    bool IsOver() const { return End() <= Server::Now(); }
    const Json &Settings() const
    {
        static const Json all = Configuration::Table(u"tournaments"_s);
        return all.at(size_t(number) % all.size());
    }
    const Json &Prizes() const { return Settings().at("prizes"); }
};

// Sends each prize by letter, once.
void PayOut()
{
    const Tournament now = Tournament::Now();
    for (const qint64 number : Leaderboards::Unpaid(Board, now.number + now.IsOver())) {
        const Json prizes = Tournament{ number }.Prizes();
        size_t place = 0;
        for (const QString &winner : Leaderboards::Close(Board, number, int(prizes.size()))) {
            const Json &prize = prizes.at(place++);
            Letter{ .type = u"gift"_s,
                    .title = u"جایزهٔ تورنومنت"_s,
                    .msg =
                        u"نفر %1 تورنومنت شدی. جایزه‌ات را بردار!"_s.arg(place),
                    .gift = MakeGift(prize) }
                .SendTo(winner);
        }
    }
}

const Listener<LoggedIn> loggedIn([](const LoggedIn &) { PayOut(); });

constexpr double TicketShare = 20, CoinShare = 0.5; // percent of a donation that become points

Json MetaData(const Tournament &tournament)
{
    Json list = Json::array();
    const auto add = [&](const std::string &key, const std::string &value) {
        list.push_back({ { "key", key }, { "value", value } });
    };
    add("active", "1");
    add("reward_ingame_donate_ticket_percent", TextOf(Json(TicketShare)).toStdString());
    add("reward_ingame_donate_coin_percent", TextOf(Json(CoinShare)).toStdString());
    add("reward_lose_game_percent", "2");
    for (const auto &[key, value] : tournament.Settings().at("meta_data").items())
        add(key, value.get<std::string>());
    return list;
}

Response Leaderboard(const Request &request)
{
    PayOut();
    const Tournament tournament = Tournament::Now();
    const Json prizes = tournament.Prizes();
    Json json = Leaderboards::AsJson(request.player, Board, tournament.number, int(prizes.size()));
    for (const Json &prize : prizes) {
        json["reward_list"].push_back(prize.value("coin", 0));
        json["gem_reward_list"].push_back(prize.value("ticket", 0));
        std::string type = "none", value;
        for (const auto &[item, amount] : prize.items()) {
            if (item != "coin" && item != "ticket") {
                type = item;
                value = amount.dump();
            }
        }
        json["custom_reward_types"].push_back(type);
        json["custom_reward_values"].push_back(value);
    }
    json["tournament_id"] = tournament.number;
    json["meta_data"] = MetaData(tournament);
    json["started_at"] = DateText(tournament.Start()).toStdString();
    json["ended_at"] = DateText(tournament.End()).toStdString();
    json["expire"] = std::max<qint64>(0, tournament.End() - Now());
    return json;
}

// A new participant appears on the board with 0 points.
Response Join(const Request &request)
{
    const Tournament tournament = Tournament::Now();
    if (!tournament.IsOpen() || request.Text(u"tournament_id"_s) != QString::number(tournament.number))
        throw Refusal(404, u"no such tournament"_s);
    Leaderboards::Add(request.player, Board, tournament.number, 0);
    return Leaderboard(request);
}

// --- points

// The most points that a win can bring, at the most expensive table.
int MaxAtTable()
{
    int most = 0;
    for (const Json &map : Configuration::Steps("online_maps_data_v2")) {
        int fee = TextOf(map, "price").toInt();
        const QString rooms = TextOf(map, "name").section(u'_', 0, 0) + u"_Config"_s;
        for (const Json &room : Configuration::Steps(qPrintable(rooms)))
            fee = std::max(fee, Configuration::ValueIn(room, "max_fee").toInt());
        const int percent = Configuration::ValueIn(map, "tournament_point", "rewards").toInt();
        most = std::max(most, fee * percent / 100);
    }
    return most;
}

// A large donation may bring more points than a game, so they are recorded as a claim.
const Listener<PresentGiven> given([](const PresentGiven &present) {
    const double percent = present.isCoin ? CoinShare : TicketShare;
    if (Tournament::Now().IsOpen())
        Due::Add(present.player, Due::Points(int(std::nearbyint(percent / 100 * present.amount))), 1);
});

// Limits how often a player can report points.
bool MayPlayOn(const QString &player)
{
    constexpr int DeedsInAnHour = 30;
    constexpr qint64 Hour = 60 * 60;
    Database::Run("DELETE FROM tournament_deeds WHERE player = ? AND abs(at - ?) >= ?", player, Now(), Hour);
    const auto deeds = Database::One<int>("SELECT count(*) FROM tournament_deeds WHERE player = ?", player);
    if (*deeds >= DeedsInAnHour)
        return false;
    Database::Run("INSERT INTO tournament_deeds VALUES (?, ?)", player, Now());
    return true;
}

struct Booster {
    QString player;
    double multiplier = 1;
    qint64 since = 0, until = 0;

    static Nullable<Booster> Of(const QString &player)
    {
        return Database::One<Booster>("SELECT * FROM boosters WHERE player = ?", player);
    }
    bool IsActive() const { return until > Now(); }
    Json AsJson() const
    {
        return { { "remaining_hours", double(std::max<qint64>(0, until - Now())) / 3600 },
                 { "multiplier", multiplier } };
    }
    void Fields(FieldList &list)
    {
        list("player", player)("multiplier", multiplier)("since", since)("until", until);
    }
};

// Points that were paid for count in full. All others are claimed by the player's game, so they are limited.
Response Score(const Request &request)
{
    if (WasDone(request))
        return {};
    static const int most = MaxAtTable();
    const Tournament tournament = Tournament::Now();
    int points = request.Number(u"score"_s);
    if (request.Text(u"leaderboard_name"_s) != Board || !tournament.IsOpen() || points < 1)
        throw Refusal(409, u"no points"_s);
    const auto booster = Booster::Of(request.player);
    const double times = booster && booster->IsActive() ? booster->multiplier : 1;
    const int before = int(std::ceil(points / times - 0.001)); // without the booster, which rounds down
    if (!Due::Spend(request.player, Due::Points(before), 1)) {
        if (!MayPlayOn(request.player))
            throw Refusal(429, u"too often"_s);
        points = std::min(points, int(most * times));
    }
    Leaderboards::Add(request.player, Board, tournament.number, points);
    return {};
}

// --- boosters

// How long a booster of another strength would have to run to bring the same bonus.
double HoursAt(double strength, double hours, double multiplier)
{
    return strength > 1 ? hours * (multiplier - 1) / (strength - 1) : hours;
}

// Starts a booster that was paid for or given. If another one is running, the stronger one continues for
// longer.
Response Boost(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    auto booster = Booster::Of(request.player);
    if (action == u"set"_s) {
        const double hours = request.Text(u"duration"_s).toDouble(),
                     multiplier = request.Text(u"multiplier"_s).toDouble();
        Due::Take(request.player, Due::Booster(hours, multiplier), 1);
        const Booster last = booster && booster->IsActive() ? *booster : Booster{ .until = Now() };
        const double strongest = std::max(multiplier, last.multiplier);
        const double all = HoursAt(strongest, hours, multiplier) +
                           HoursAt(strongest, double(last.until - Now()) / 3600, last.multiplier);
        booster = Booster{ request.player, strongest, Now(), Now() + qint64(all * 3600) };
        Database::Put("boosters", *booster);
    }
    if (!booster)
        throw Refusal(404, u"not_found"_s);
    return booster->AsJson();
}

const Listener<ProfileShown> shown([](ProfileShown &shown) {
    const auto booster = Booster::Of(shown.player);
    if (booster && booster->IsActive())
        shown.profile["tournament_booster"] = {
            { "duration", double(booster->until - booster->since) / 3600 },
            { "multiplier", booster->multiplier },
            { "buy_time",
              QDateTime::fromSecsSinceEpoch(booster->since, Qt::UTC).toString(Qt::ISODate).toStdString() }
        };
});

const Operations operations(Caller::Player, { { "getLeaderboard?type=tournament", Leaderboard },
                                              { "tournament?action=get", Leaderboard },
                                              { "tournament?action=join", Join },
                                              { "leaderboard_score", Score },
                                              { "action_tournament_booster", Boost } });
}
