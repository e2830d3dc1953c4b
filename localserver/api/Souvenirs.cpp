#include "Souvenirs.h"

#include "Profiles.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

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

}

int Souvenirs::Editions(int item)
{
    const Json &config = Configuration::Record("souvenir_config");
    for (const Json &step : config.value("steps", Json::array())) {
        if (TextOf(step, "name").toInt() != item)
            continue;
        for (const Json &each : step.value("win_conditions", Json::array())) {
            if (TextOf(each, "item") == u"max_cap"_s)
                return TextOf(each, "item_count").toInt();
        }
    }
    return 0;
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
