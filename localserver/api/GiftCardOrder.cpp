#include "GiftCardOrder.h"

#include "localserver/Configuration.h"
#include "localserver/Events.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

using Packs = std::map<int, int>; // amount to price

// The shop's packs for the matching rows of a file. `item` is the reward that they are bought for.
Packs PacksIn(const QString &file, const char *id, const char *item,
              const std::function<bool(const Json &row)> &wanted)
{
    const Json rows = Configuration::Table(file), settings = Configuration::Table(u"app_data"_s);
    Packs packs;
    for (const Json &step : settings.at("shopping_center").at("shops").at(0).at("steps")) {
        const auto isIt = [&](const Json &row) { return row.at(id) == step.at("id") && wanted(row); };
        if (std::ranges::none_of(rows, isIt))
            continue;
        const int price = TextOf(step, "price").toInt();
        for (const Json &reward : step.at("rewards")) {
            const int amount = TextOf(reward, "item_count").toInt();
            if (reward.at("item") == item && amount > 0 && price > 0)
                packs[amount] = price;
        }
    }
    return packs;
}

Packs PacksOf(const char *type, const char *item)
{
    return PacksIn(u"packs"_s, "id", item, [=](const Json &pack) { return pack.at("type") == type; });
}

qint64 Cost(int amount, const Packs &packs)
{
    if (amount <= 0 || packs.empty())
        return 0;
    const auto larger = packs.upper_bound(amount);
    const auto &[size, price] = larger == packs.begin() ? *larger : *std::prev(larger);
    return qint64(double(price) / size * amount + 1e-6);
}

}

GiftCardOrder GiftCardOrder::In(const QString &payload)
{
    const Json read = AnyJson(QString::fromUtf8(QByteArray::fromBase64(payload.toLatin1())));
    const Json card = AnyJson(TextOf(read, "2"));
    return { TextOf(card, "1").toInt(), TextOf(card, "2").toInt(), TextOf(card, "3").toInt(),
             TextOf(card, "5") == u"true" };
}

qint64 GiftCardOrder::PriceOfOne() const
{
    const Packs subscriptions = PacksIn(u"vip_offers"_s, "ID", "vip",
                                        [](const Json &offer) { return !offer.at("isVipm").get<bool>(); });
    return Cost(coins, PacksOf("Coin", "coin")) + Cost(tickets, PacksOf("Ticket", "ticket")) +
           Cost(days, subscriptions);
}

int GiftCardOrder::CardsFor(int price) const
{
    return forClan ? int(price / std::max<qint64>(1, PriceOfOne())) : 1;
}

QString GiftCardOrder::Contents() const
{
    return u"%1 %2 %3"_s.arg(coins).arg(tickets).arg(days);
}

qint64 GiftCardOrder::Price(const QString &buyer) const
{
    return PriceOfOne() * (forClan ? Answered(ClanMatesCounted{ buyer }).others : 1);
}
