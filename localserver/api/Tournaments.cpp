#include "Dues.h"
#include "Gifts.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profiles.h"
#include "Sessions.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables
    tables("tournaments",
           { "CREATE TABLE boosters (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE,"
             " multiplier REAL, since INTEGER, until INTEGER)" });

const QString Board = u"tournament"_s;

// One each week: announced for half a day, open for six days, and its result is shown until the next one.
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

// Each prize lies in its winner's inbox, once.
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

const Hears<LoggedIn> loggedIn([](const LoggedIn &) { PayOut(); });

Json MetaData(const Tournament &tournament)
{
    Json list = Json::array();
    const auto add = [&](const std::string &key, const std::string &value) {
        list.push_back({ { "key", key }, { "value", value } });
    };
    add("active", "1");
    add("reward_ingame_donate_ticket_percent", "20");
    add("reward_ingame_donate_coin_percent", "0.5");
    add("reward_lose_game_percent", "2");
    for (const auto &[key, value] : tournament.Settings().at("meta_data").items())
        add(key, value.get<std::string>());
    return list;
}

Answer Leaderboard(const Question &question)
{
    PayOut();
    const Tournament tournament = Tournament::Now();
    const Json prizes = tournament.Prizes();
    Json told = Leaderboards::Told(question.player, Board, tournament.number, int(prizes.size()));
    for (const Json &prize : prizes) {
        told["reward_list"].push_back(prize.value("coin", 0));
        told["gem_reward_list"].push_back(prize.value("ticket", 0));
        std::string type = "none", value;
        for (const auto &[item, amount] : prize.items()) {
            if (item != "coin" && item != "ticket") {
                type = item;
                value = amount.dump();
            }
        }
        told["custom_reward_types"].push_back(type);
        told["custom_reward_values"].push_back(value);
    }
    told["meta_data"] = MetaData(tournament);
    told["started_at"] = DateText(tournament.Start()).toStdString();
    told["ended_at"] = DateText(tournament.End()).toStdString();
    told["expire"] = std::max<qint64>(0, tournament.End() - Now());
    return told;
}

// --- points

// Of a bag of pairs, "0" when it holds no such thing.
int Count(const Json &step, const char *bag, const QString &item)
{
    for (const Json &each : step.value(bag, Json::array())) {
        if (TextOf(each, "item") == item)
            return TextOf(each, "item_count").toInt();
    }
    return 0;
}

Json StepsOf(const QString &record)
{
    const Json &found = Configuration::Record(qPrintable(record));
    return found.is_object() ? found.value("steps", Json::array()) : Json::array();
}

// What the dearest seat brings, or the best thing in the shop. A single deed can't bring more.
int MostAtOnce()
{
    const QString points = u"tournament_point"_s;
    int most = 0;
    for (const Json &map : StepsOf(u"online_maps_data_v2"_s)) {
        int fee = TextOf(map, "price").toInt();
        const QString rooms = TextOf(map, "name").section(u'_', 0, 0) + u"_Config"_s;
        for (const Json &room : StepsOf(rooms))
            fee = std::max(fee, Count(room, "win_conditions", u"max_fee"_s));
        most = std::max(most, fee * Count(map, "rewards", points) / 100);
    }
    for (const Json &border : StepsOf(u"border_info"_s))
        most = std::max(most, Count(border, "win_conditions", points));
    const Json settings = Configuration::Table(u"app_data"_s);
    for (const Json &shop : settings.at("shopping_center").at("shops")) {
        for (const Json &pack : shop.at("steps"))
            most = std::max(most, Count(pack, "rewards", points));
    }
    return most;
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
    Json Told() const
    {
        return { { "remaining_hours", double(std::max<qint64>(0, until - Now())) / 3600 },
                 { "multiplier", multiplier } };
    }
    void Fields(FieldList &list)
    {
        list("player", player)("multiplier", multiplier)("since", since)("until", until);
    }
};

Answer Score(const Question &question)
{
    static const int most = MostAtOnce();
    const Tournament tournament = Tournament::Now();
    const int points = question.Number(u"score"_s);
    if (question.Text(u"leaderboard_name"_s) != Board || !tournament.IsOpen() || points < 1)
        throw Refusal(409, u"no points"_s);
    const auto booster = Booster::Of(question.player);
    const double times = booster && booster->IsActive() ? booster->multiplier : 1;
    Leaderboards::Add(question.player, Board, tournament.number, std::min(points, int(most * times)));
    return {};
}

// --- boosters

// One that was paid for or given. What is left of the last one isn't lost: its hours are added.
Answer Boost(const Question &question)
{
    const QString action = question.Text(u"action"_s);
    auto booster = Booster::Of(question.player);
    if (action == u"set"_s) {
        const double hours = question.Text(u"duration"_s).toDouble(),
                     multiplier = question.Text(u"multiplier"_s).toDouble();
        Due::Take(question.player, Due::Booster(hours, multiplier), 1);
        const qint64 left = booster && booster->IsActive() ? booster->until - Now() : 0;
        booster = Booster{ question.player, left ? std::max(multiplier, booster->multiplier) : multiplier,
                           Now(), Now() + left + qint64(hours * 3600) };
        Database::Put("boosters", *booster);
    }
    if (!booster)
        throw Refusal(404, u"not_found"_s);
    return booster->Told();
}

const Hears<ProfileShown> shown([](const ProfileShown &shown) {
    const auto booster = Booster::Of(shown.player);
    if (booster && booster->IsActive())
        shown.profile["tournament_booster"] = { { "duration",
                                                  double(booster->until - booster->since) / 3600 },
                                                { "multiplier", booster->multiplier },
                                                { "buy_time", DateText(booster->since).toStdString() } };
});

const Operations operations(Asker::Player, { { "getLeaderboard?type=tournament", Leaderboard },
                                             { "leaderboard_score", Score },
                                             { "action_tournament_booster", Boost } });

}
