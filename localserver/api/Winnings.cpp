#include "Winnings.h"

#include "Subscriptions.h"
#include "hokm/rooms/Stakes.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Times.h"
#include "platform/ValueOr.h"
#include "platform/records/AnyJson.h"

#include <algorithm>
#include <map>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int ShortestHand = 30; // seconds: seven tricks without thinking
constexpr int MaxPoints = 2; // per hand, for a team that wins them all: a sweep brings the hakem's team two

// A row of one of the tables of maps.
class Map {
public:
    explicit Map(const Json &step) : step(step)
    {
        for (const Json &each : step.value("win_conditions", Json::array()))
            values[TextOf(each, "item")] = TextOf(each, "item_count").toInt();
    }

    int operator[](const QString &name) const { return ValueOr(values, name); }
    QString Id() const { return TextOf(step, "name").section(u'_', 0, 0); }
    int Reward(const QString &item) const
    {
        for (const Json &reward : step.value("rewards", Json::array())) {
            if (TextOf(reward, "item") == item)
                return TextOf(reward, "item_count").toInt();
        }
        return 0;
    }

    qint64 MaxGames(qint64 seconds) const // includes one that was begun earlier
    {
        const int hands = ((*this)[u"winCondition"_s] + MaxPoints - 1) / MaxPoints;
        return 1 + seconds / std::max(1, hands * ShortestHand);
    }

private:
    const Json &step;
    std::map<QString, int> values;
};

std::vector<Map> MapsOf(const char *record)
{
    const Json &steps = Configuration::Steps(record);
    return { steps.begin(), steps.end() };
}

std::optional<Map> OnlineMap(const QString &name)
{
    for (const Map &map : MapsOf("online_maps_data_v2")) {
        if (map.Id() == name)
            return map;
    }
    return std::nullopt;
}

bool IsWhole(const GameWon &game, const Map &map)
{
    return game.players == map[u"players_count"_s] && game.points >= map[u"winCondition"_s];
}

// For a room that a player has opened with settings of his own.
int CupsOfOwnRoom(const GameWon &game)
{
    for (const Map &choice : MapsOf((game.map + u"_Config"_s).toUtf8())) {
        if (choice[u"winCondition"_s] == game.points && choice[u"players_count"_s] == game.players)
            return Stakes{ choice[u"min_cup"_s], choice[u"max_cup"_s], choice[u"max_fee"_s], game.points }
                .Reward(game.fee, game.points);
    }
    return 0;
}

}

int Winnings::CupsOf(const GameWon &game)
{
    const auto map = OnlineMap(game.map);
    if (map && (*map)[u"custom"_s])
        return CupsOfOwnRoom(game);
    return map && IsWhole(game, *map) ? map->Reward(u"cup"_s) : 0;
}

int Winnings::PredictionFactor(const QString &name)
{
    const auto map = OnlineMap(name);
    return map ? (*map)[u"predictFactor"_s] : 1;
}

bool Winnings::SeatsStrangers(const QString &name)
{
    constexpr int StartedByHand = 3;
    const auto map = OnlineMap(name);
    return map && (*map)[u"type"_s] < StartedByHand;
}

int Winnings::TicketsOf(const GameWon &game)
{
    const auto map = OnlineMap(game.map);
    return map && !(*map)[u"custom"_s] && IsWhole(game, *map) ? map->Reward(u"ticket"_s) : 0;
}

int Winnings::WithVip(const QString &player, int cups)
{
    const Subscription vip = Subscription::Of(player, u"vip"_s);
    if (!vip.Days())
        return cups;
    for (const Json &offer : Configuration::Table(u"vip_offers"_s)) {
        if (offer.value("isVipm", false) == (vip.type == 2))
            return cups + cups * offer.value("cupPersent", 0) / 100;
    }
    return cups;
}

qint64 Winnings::MaxCups(const QString &player, qint64 seconds)
{
    const bool isVip = Subscription::Of(player, u"vip"_s).Days() > 0;
    qint64 most = 0;
    for (const Map &map : MapsOf("offline_maps_data")) {
        if (map[u"vip"_s] && !isVip)
            continue;
        most = std::max(most, map.MaxGames(seconds) * WithVip(player, map.Reward(u"cup"_s)));
    }
    return most;
}

// Adds a day, because the device may have earned tickets before it reached the server.
qint64 Winnings::MaxTickets(const Account &account)
{
    const qint64 seconds = Day + std::max<qint64>(0, Now() - SecondsIn(account.registered));
    qint64 most = 0;
    for (const Map &map : MapsOf("online_maps_data_v2"))
        most = std::max(most, map.MaxGames(seconds) * map.Reward(u"ticket"_s));
    return most;
}
