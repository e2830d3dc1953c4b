#include "Souvenirs.h"

#include "Dues.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profiles.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int PageSize = 4;

const Tables tables("souvenirs",
                    { "CREATE TABLE souvenirs (id INTEGER PRIMARY KEY AUTOINCREMENT,"
                      " owner TEXT REFERENCES accounts(id) ON DELETE CASCADE, item INTEGER, number INTEGER,"
                      " giver TEXT, anonymous INTEGER, price INTEGER, price_type INTEGER, since INTEGER)",
                      "CREATE INDEX souvenirs_of_owner ON souvenirs (owner, item)" });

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

Json StepOf(int item)
{
    for (const Json &step : Configuration::Record("souvenir_config").value("steps", Json::array())) {
        if (TextOf(step, "name").toInt() == item)
            return step;
    }
    return Json::object();
}

int Setting(const Json &step, const char *name)
{
    for (const Json &each : step.value("win_conditions", Json::array())) {
        if (TextOf(each, "item") == QLatin1StringView(name))
            return TextOf(each, "item_count").toInt();
    }
    return 0;
}

int Left(int item)
{
    return Souvenirs::Editions(item) -
           *Database::One<int>("SELECT count(*) FROM souvenirs WHERE item = ? AND price > 0", item);
}

// What there is, and how many of each are left.
Answer Catalogue(const Question &)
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

Answer Send(const Question &question)
{
    const QString receiver = question.Text(u"client_id"_s);
    const int item = question.Number(u"item_id"_s);
    const Json step = StepOf(item);
    if (!Accounts::WithId(receiver))
        throw Refusal(404, u"no such player"_s);
    if (Setting(step, "enable") != 1 || Left(item) <= 0)
        throw Refusal(409, u"sold out"_s);
    const int price = question.Number(u"price"_s), type = question.Number(u"price_type"_s);
    if (price != TextOf(step, "price").toInt() || type != Setting(step, "price_type"))
        throw Refusal(409, u"another price"_s);
    const bool anonymous = question.Flag(u"anonymous"_s);
    Souvenirs::Give(receiver, item, question.player, anonymous, price, SouvenirPriceType(type));
    Leaderboards::Add(question.player, u"souvenir_buyers"_s, 0, 1);
    if (receiver != question.player)
        Letter{ .title = u"یک سوغاتی برای تو"_s,
                .msg = (anonymous ? u"یک دوست پنهان"_s : TextOf(ExposedOf(question.player), "name")) +
                       u" برایت سوغاتی فرستاده؛ در شهرت توی کیسه است."_s }
            .SendTo(receiver);
    return {};
}

// One that came with a present.
Answer Apply(const Question &question)
{
    const int item = question.Number(u"item_id"_s);
    const QString giver = question.Text(u"client_id"_s);
    Due::Take(question.player, Due::Souvenir(item), 1);
    Souvenirs::Give(question.player, item, Accounts::WithId(giver) ? giver : QString(),
                    question.Flag(u"anonymous"_s), 0, SouvenirPriceType::None);
    return {};
}

// What a player was given, a page at a time. Who gave it anonymously stays unknown.
Answer Received(const Question &question)
{
    const QString owner = question.Text(u"client_id"_s);
    const size_t begin = size_t(question.Offset(u"page"_s, PageSize));
    const auto all = Souvenirs::Of(owner);
    Json page = Json::array();
    for (size_t i = begin; i < std::min(begin + PageSize, all.size()); ++i) {
        Json copy = AnyJson(ToDocument(all.at(i)));
        const auto giver = Database::One<QString>("SELECT giver FROM souvenirs WHERE id = ?", all.at(i).Id);
        if (!all.at(i).IsAnonymous && !giver->isEmpty()) {
            const Json shown = ExposedOf(*giver);
            copy["purchased_by"] = { { "client_id", giver->toStdString() },
                                     { "client_name", TextOf(shown, "name").toStdString() },
                                     { "avatar", std::max(0, TextOf(shown, "avatar").toInt()) },
                                     { "client_level", std::max(1, TextOf(shown, "boarder").toInt()) } };
        }
        page.push_back(copy);
    }
    return Json{ { "souvenirs", page }, { "total_count", all.size() } };
}

const Operations operations(Asker::Player, { { "get_souvenir", Catalogue },
                                             { "send_souvenir", Send },
                                             { "apply_souvenor", Apply },
                                             { "get_client_souvenirs", Received } });
}

int Souvenirs::Editions(int item)
{
    return Setting(StepOf(item), "max_cap");
}

std::vector<SouvenirClientData> Souvenirs::Of(const QString &owner)
{
    std::vector<SouvenirClientData> copies;
    for (const Row &row :
         Database::All<Row>("SELECT * FROM souvenirs WHERE owner = ? ORDER BY id DESC", owner)) {
        SouvenirClientData copy;
        copy.Id = row.id;
        copy.ItemId = row.item;
        copy.OwnerId = owner;
        copy.HasBuyer = !row.giver.isEmpty();
        copy.IsAnonymous = row.anonymous;
        copy.CurrentItemNumber = row.number;
        copy.TotalItems = Editions(row.item);
        copy.Price = row.price;
        copy.PriceType = SouvenirPriceType(row.price_type);
        copy.CreatedAt = QDateTime::fromSecsSinceEpoch(row.since, Qt::UTC);
        copies.push_back(copy);
    }
    return copies;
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
