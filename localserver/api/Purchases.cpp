#include "Dues.h"
#include "localserver/Accounts.h"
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

const Tables tables(
    "purchases",
    { "CREATE TABLE purchases (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, token TEXT, item TEXT,"
      " amount INTEGER, at INTEGER)",
      "CREATE TABLE sold (feature TEXT, item TEXT, player TEXT, PRIMARY KEY (feature, item, player))",
      "CREATE TABLE diamonds (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE, total "
      "INTEGER)" });

constexpr int MaxNameLength = 500; // for the ids of a payment and of its product

const Json &Member(const Json &object, const char *key)
{
    static const Json nothing;
    const auto found = object.find(key);
    return found == object.end() ? nothing : *found;
}

// Taken from the server's own settings, never from the request.
Json ContentsOf(const QString &product)
{
    const Json settings = Configuration::Table(u"app_data"_s);
    for (const Json &shop : Member(Member(settings, "shopping_center"), "shops")) {
        for (const Json &step : Member(shop, "steps")) {
            if (TextOf(step, "id") == product)
                return Member(step, "rewards");
        }
    }
    int place = 1;
    for (const Json &offer : Member(Member(settings, "shop"), "items")) {
        if (product == u"vexaoffer"_s + (place == 1 ? QString() : QString::number(place)))
            return Member(offer, "data");
        ++place;
    }
    return {};
}

const Listener<ItemPaid> paid([](const ItemPaid &paid) { Due::AddAll(paid.player, ContentsOf(paid.item)); });

Response Buy(const Request &request)
{
    const QString token = request.Text(u"purchase_token"_s);
    if (token.isEmpty())
        throw Refusal(400, u"no token"_s);
    Database::Run("INSERT INTO purchases VALUES (?, ?, ?, ?, ?)", request.player, token.left(MaxNameLength),
                  request.Text(u"item_id"_s).left(MaxNameLength), request.Number(u"amount"_s), Now());
    Publish(PurchaseRecorded{ request.player, token });
    return {};
}

Response Ignore(const Request &)
{
    return {}; // only statistics for the developers
}

const Json *StepOf(const Json &tables, const QString &feature, const QString &name)
{
    for (const Json &table : tables) {
        if (TextOf(table, "name") != feature)
            continue;
        for (const Json &step : Member(table, "steps")) {
            if (TextOf(step, "name") == name)
                return &step;
        }
    }
    return nullptr;
}

// A limited item was bought with coins or tickets. The player may claim its extras once.
Response CountSale(const Request &request)
{
    const QString feature = request.Text(u"key"_s), item = request.Text(u"item"_s);
    const Json tables = Configuration::Table(u"game_data"_s);
    const Json *step = StepOf(tables, feature, item);
    if (!step)
        throw Refusal(404, u"no such item"_s);
    if (Database::Run("INSERT OR IGNORE INTO sold VALUES (?, ?, ?)", feature, item, request.player) == 0)
        return {};
    Json extras = Json::array();
    for (const Json &each : Member(*step, "win_conditions")) {
        if (TextOf(each, "item") == u"verification"_s)
            extras.push_back(
                { { "item", "green_verification" }, { "item_count", Member(each, "item_count") } });
        else
            extras.push_back(each);
    }
    Due::AddAll(request.player, extras);
    return {};
}

// Tells the game how many are left.
const Listener<PreparingGameData> listener([](PreparingGameData &data) {
    for (Json &table : data.tables) {
        for (Json &step : table["steps"]) {
            for (Json &each : step["win_conditions"]) {
                if (TextOf(each, "item") != u"item_count"_s)
                    continue;
                const auto sold =
                    Database::One<int>("SELECT COUNT(*) FROM sold WHERE feature = ? AND item = ?",
                                       TextOf(table, "name"), TextOf(step, "name"));
                each["item_count"] =
                    QString::number(qMax(0, TextOf(each, "item_count").toInt() - *sold)).toStdString();
            }
        }
    }
});

Response AddDiamonds(const Request &request)
{
    if (Accounts::WithId(request.player)->phone.isEmpty())
        throw Refusal(403, u"phone_number_missing"_s);
    const int value = request.Number(u"value"_s);
    if (value != 0)
        Due::Take(request.player, u"diamond"_s, value);
    Database::Run("INSERT INTO diamonds VALUES (?, ?)"
                  " ON CONFLICT (player) DO UPDATE SET total = total + excluded.total",
                  request.player, value);
    const auto total = Database::One<int>("SELECT total FROM diamonds WHERE player = ?", request.player);
    return Json{ { "resource", request.Text(u"resource_name"_s).toStdString() },
                 { "value", value },
                 { "total_diamonds", *total } };
}

const Operations operations(Caller::Player, { { "buy", Buy },
                                              { "action_add_resource", Ignore },
                                              { "gameData_counter", CountSale },
                                              { "action_create_diamond", AddDiamonds } });

}
