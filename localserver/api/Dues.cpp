#include "Dues.h"

#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables tables("dues",
                    { "CREATE TABLE dues (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, item TEXT,"
                      " amount INTEGER, PRIMARY KEY (player, item))",
                      "CREATE TABLE rewards_taken (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " item TEXT, amount INTEGER, at INTEGER)",
                      "CREATE INDEX rewards_of_player ON rewards_taken (player, item, at)" });

struct Claim {
    QString item; // empty if the game hands out the reward by itself
    int amount = 0;
};

int MaxDaysOfGoldenTurn();

// The claim that a reward gives. For a range, "1-7", the highest amount counts.
Claim ClaimTo(const Json &thing)
{
    const QString item = TextOf(thing, "item"), value = TextOf(thing, "item_count");
    const int number = value.section(u'-', -1).toInt();
    if (item == u"gold_spin"_s)
        return { u"vip"_s, MaxDaysOfGoldenTurn() };
    if (item == u"tournament_booster"_s)
        return { Due::Booster(value.section(u'_', 0, 0).toDouble(), value.section(u'_', 1).toDouble()), 1 };
    if (item == u"tournament_point"_s)
        return { Due::Points(number), 1 };
    if (item == u"souvenir"_s)
        return { Due::Souvenir(value.section(u'_', 0, 0).toInt()), 1 };
    if (QStringList{ u"vip"_s, u"vipm"_s, u"green_verification"_s, u"diamond"_s, u"profile_visitor"_s,
                     u"ticket_donate"_s, u"coin_donate"_s }
            .contains(item))
        return { item, number };
    return {};
}

// The largest amount of an item that one step of a feature can bring.
int MaxOf(const Json &step, const QString &item)
{
    int most = 0;
    for (const Json &reward : step.value("rewards", Json::array())) {
        if (const Claim claim = ClaimTo(reward); claim.item == item)
            most = qMax(most, claim.amount);
    }
    std::map<QString, QString> field; // the wheel's steps describe their reward in another format
    for (const Json &each : step.value("win_conditions", Json::array()))
        field[TextOf(each, "item")] = TextOf(each, "item_count");
    return item == u"vip"_s && field[u"type"_s] == u"VipPlus"_s ? field[u"amount"_s].section(u'-', -1).toInt()
                                                                : most;
}

// The most days of VIP that one golden spin can bring.
int MaxDaysOfGoldenTurn()
{
    int most = 0;
    for (const Json &step : Configuration::Steps("spin_gold"))
        most = qMax(most, MaxOf(step, u"vip"_s));
    return most;
}

// The wheel, the daily rewards and the challenges run on the player's device. This is the most of an item
// that they can bring in a day: the sum of each feature's largest reward.
int MaxPerDay(const QString &item)
{
    int sum = 0;
    for (const char *table : { "game_data", "event_data" }) {
        for (const Json &feature : Configuration::Table(QString::fromLatin1(table))) {
            int most = 0;
            for (const Json &step : feature.value("steps", Json::array()))
                most = qMax(most, MaxOf(step, item));
            sum += most;
        }
    }
    return sum;
}

bool TakeReward(const QString &player, const QString &item, int amount)
{
    const qint64 now = Now();
    const auto taken = Database::One<int>(
        "SELECT COALESCE(SUM(amount), 0) FROM rewards_taken WHERE player = ? AND item = ? AND abs(at - ?) < ?",
        player, item, now, Day);
    if (amount > MaxPerDay(item) - *taken)
        return false;
    Database::Run("INSERT INTO rewards_taken VALUES (?, ?, ?, ?)", player, item, amount, now);
    return true;
}

}

void Due::Add(const QString &player, const QString &item, int amount)
{
    if (amount > 0)
        Database::Run("INSERT INTO dues VALUES (?, ?, ?)"
                      " ON CONFLICT (player, item) DO UPDATE SET amount = amount + excluded.amount",
                      player, item, amount);
}

void Due::AddAll(const QString &player, const Json &things)
{
    for (const Json &thing : things) {
        if (const Claim claim = ClaimTo(thing); !claim.item.isEmpty())
            Add(player, claim.item, claim.amount);
    }
}

QString Due::Souvenir(int item)
{
    return u"souvenir %1"_s.arg(item);
}

QString Due::Booster(double hours, double multiplier)
{
    return u"booster %1 %2"_s.arg(hours).arg(multiplier);
}

QString Due::Points(int points)
{
    return u"points %1"_s.arg(points);
}

bool Due::Spend(const QString &player, const QString &item, int amount)
{
    return amount > 0 &&
           Database::Run("UPDATE dues SET amount = amount - ? WHERE player = ? AND item = ? AND amount >= ?",
                         amount, player, item, amount);
}

int Due::Left(const QString &player, const QString &item)
{
    const auto left =
        Database::One<int>("SELECT amount FROM dues WHERE player = ? AND item = ?", player, item);
    return left ? *left : 0;
}

void Due::Take(const QString &player, const QString &item, int amount)
{
    if (amount <= 0 || !(Spend(player, item, amount) || TakeReward(player, item, amount)))
        throw Refusal(403, u"not due"_s);
}
