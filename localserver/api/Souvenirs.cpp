#include "Souvenirs.h"

#include "Blocks.h"
#include "Dues.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profiles.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Idempotency.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/ValueOr.h"
#include "platform/records/AnyJson.h"

#include <algorithm>
#include <functional>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int PageSize = 4;
constexpr int InProfile = 12; // the latest ones

const Tables tables("souvenirs",
                    { "CREATE TABLE souvenirs (id INTEGER PRIMARY KEY AUTOINCREMENT,"
                      " owner TEXT REFERENCES accounts(id) ON DELETE CASCADE, item INTEGER, number INTEGER,"
                      " giver TEXT, anonymous INTEGER, price INTEGER, price_type INTEGER, since INTEGER)",
                      "CREATE INDEX souvenirs_of_owner ON souvenirs (owner, item)",
                      "CREATE INDEX souvenirs_of_kind ON souvenirs (item, price)" });

struct Row {
    int id = 0, item = 0, number = 0;
    QString giver = "";
    bool anonymous = false;
    int price = 0, price_type = 0;
    qint64 since = 0;

    void Fields(FieldList &list)
    {
        list("id", id)("item", item)("number", number)("giver", giver)("anonymous", anonymous);
        list("price", price)("price_type", price_type)("since", since);
    }
};

const Json &StepOf(int item)
{
    static const Json none = Json::object();
    for (const Json &step : Configuration::Steps("souvenir_config")) {
        if (TextOf(step, "name").toInt() == item)
            return step;
    }
    return none;
}

int Setting(const Json &step, const char *name)
{
    return Configuration::ValueIn(step, name).toInt();
}

int Left(int item)
{
    return Souvenirs::Editions(item) -
           *Database::One<int>("SELECT count(*) FROM souvenirs WHERE item = ? AND price > 0", item);
}

// All souvenirs, and how many of each are left.
Response Catalogue(const Request &)
{
    Json record = Configuration::Record("souvenir_config");
    for (Json &step : record["steps"]) {
        for (Json &each : step["win_conditions"]) {
            if (TextOf(each, "item") == u"remaining_cap"_s)
                each["item_count"] = std::to_string(Left(TextOf(step, "name").toInt()));
        }
    }
    return record;
}

Response Send(const Request &request)
{
    if (WasDone(request))
        return {};
    const QString receiver = request.Text(u"client_id"_s);
    const int item = request.Number(u"item_id"_s);
    const Json step = StepOf(item);
    if (!Accounts::WithId(receiver) || Blocks::Has(receiver, request.player))
        throw Refusal(404, u"no such player"_s);
    if (Setting(step, "enable") != 1 || Left(item) <= 0)
        throw Refusal(409, u"sold out"_s);
    const int price = request.Number(u"price"_s), type = request.Number(u"price_type"_s);
    if (price != TextOf(step, "price").toInt() || type != Setting(step, "price_type"))
        throw Refusal(409, u"another price"_s);
    const bool anonymous = request.Flag(u"anonymous"_s);
    Souvenirs::Give(receiver, item, request.player, anonymous, price, SouvenirPriceType(type));
    Leaderboards::Add(request.player, u"souvenir_buyers"_s, 0, 1);
    if (receiver != request.player)
        Letter{ .type = u"souvenir_gift"_s,
                .title = anonymous ? u"یک سوغاتی از ناشناس"_s : u"یک سوغاتی برای تو"_s,
                .msg = (anonymous ? u"یک دوست پنهان"_s : TextOf(ExposedOf(request.player), "name")) +
                       u" برایت سوغاتی فرستاده؛ در شهرت توی کیسه است."_s,
                .link = anonymous ? QString() : request.player }
            .SendTo(receiver);
    return {};
}

// Takes a souvenir out of a gift.
Response Apply(const Request &request)
{
    const int item = request.Number(u"item_id"_s);
    Due::Take(request.player, Due::Souvenir(item), 1);
    const QString giver = request.Text(u"client_id"_s);
    Souvenirs::Give(request.player, item, Accounts::WithId(giver) ? giver : QString(),
                    request.Flag(u"anonymous"_s));
    return {};
}

// For other players: anonymous givers are left out.
Json AsJson(const std::vector<SouvenirClientData> &copies)
{
    Json json = Json::array();
    for (const SouvenirClientData &each : copies) {
        Json copy = AnyJson(ToDocument(each));
        const auto giver = Database::One<QString>("SELECT giver FROM souvenirs WHERE id = ?", each.Id);
        if (!each.IsAnonymous && !giver->isEmpty())
            copy["purchased_by"] = PlayerCard(*giver);
        json.push_back(copy);
    }
    return json;
}

bool IsShownTo(const QString &viewer, const QString &owner)
{
    if (viewer == owner)
        return true;
    const auto account = Accounts::WithId(owner);
    const Json save = account ? AnyJson(account->save) : Json();
    return TextOf(save, "profile_souvenir_visibility") != u"Private"_s;
}

// The souvenirs that a player has, a page at a time.
Response Received(const Request &request)
{
    const QString owner = request.Text(u"client_id"_s);
    if (!IsShownTo(request.player, owner))
        return Json{ { "souvenirs", Json::array() }, { "total_count", 0 } };
    return Json{ { "souvenirs", AsJson(Souvenirs::Of(owner, PageSize, request.Offset(u"page"_s, PageSize))) },
                 { "total_count",
                   *Database::One<int>("SELECT count(*) FROM souvenirs WHERE owner = ?", owner) } };
}

std::vector<SouvenirClientData> Copies(const QString &owner, const std::vector<Row> &rows)
{
    std::vector<SouvenirClientData> copies;
    for (const Row &row : rows) {
        SouvenirClientData copy;
        copy.Id = row.id;
        copy.ItemId = row.item;
        copy.OwnerId = owner;
        copy.HasBuyer = !row.giver.isEmpty();
        copy.IsAnonymous = row.anonymous;
        copy.CurrentItemNumber = row.number;
        copy.TotalItems = Souvenirs::Editions(row.item);
        copy.Price = row.price;
        copy.PriceType = SouvenirPriceType(row.price_type);
        copy.CreatedAt = QDateTime::fromSecsSinceEpoch(row.since, Qt::UTC);
        copies.push_back(copy);
    }
    return copies;
}

const Listener<ProfileShown> listener([](ProfileShown &shown) {
    shown.profile["souvenirs"] = IsShownTo(shown.viewer, shown.player)
                                     ? AsJson(Souvenirs::Of(shown.player, InProfile))
                                     : Json::array();
});

const Operations operations(Caller::Player, { { "get_souvenir", Catalogue },
                                              { "send_souvenir", Send },
                                              { "apply_souvenor", Apply },
                                              { "get_client_souvenirs", Received } });
}

Json Server::PlayerCard(const QString &player)
{
    const Json exposed = ExposedOf(player);
    return { { "client_id", player.toStdString() },
             { "client_name", TextOf(exposed, "name").toStdString() },
             { "client_level", NumberIn(exposed, "boarder", 1) },
             { "avatar", NumberIn(exposed, "avatar", 43) },
             { "verification", NumberIn(exposed, "VERIFICATION_TYPE") },
             { "border", std::to_string(NumberIn(exposed, "legendary_boarder", -1)) } };
}

int Souvenirs::Editions(int item)
{
    static const auto all = [] {
        std::map<int, int> editions;
        for (const Json &step : Configuration::Steps("souvenir_config"))
            editions.emplace(TextOf(step, "name").toInt(), Setting(step, "max_cap"));
        return editions;
    }();
    return ValueOr(all, item);
}

std::vector<SouvenirClientData> Souvenirs::Of(const QString &owner, int most, int offset)
{
    return Copies(
        owner, Database::All<Row>("SELECT * FROM souvenirs WHERE owner = ? ORDER BY id DESC LIMIT ? OFFSET ?",
                                  owner, most, offset));
}

std::vector<SouvenirClientData> Souvenirs::OfEachKind(const QString &owner, int most,
                                                      std::map<int, int> elsewhere)
{
    std::vector<Row> rows;
    for (const int item : Database::All<int>("SELECT DISTINCT item FROM souvenirs WHERE owner = ?", owner)) {
        const auto some = Database::All<Row>("SELECT * FROM souvenirs WHERE owner = ? AND item = ?"
                                             " ORDER BY id DESC LIMIT ? OFFSET ?",
                                             owner, item, most, elsewhere[item]);
        rows.insert(rows.end(), some.begin(), some.end());
    }
    std::ranges::sort(rows, std::greater(), &Row::id);
    return Copies(owner, rows);
}

int Souvenirs::CountOf(const QString &owner, int item)
{
    return *Database::One<int>("SELECT count(*) FROM souvenirs WHERE owner = ? AND item = ?", owner, item);
}

void Souvenirs::Give(const QString &owner, int item, const QString &giver, bool anonymous, int price,
                     SouvenirPriceType priceType)
{
    Database::Run("INSERT INTO souvenirs (owner, item, number, giver, anonymous, price, price_type, since)"
                  " SELECT ?, ?, 1 + count(*), ?, ?, ?, ?, ? FROM souvenirs WHERE item = ?",
                  owner, item, giver, anonymous, price, int(priceType), Now(), item);
}
