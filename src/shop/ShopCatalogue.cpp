#include "ShopCatalogue.h"

#include "core/config/AppData.h"
#include "core/util/EnumerableUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/records/AnyJson.h"
#include "platform/records/Record.h"

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

struct Amount {
    const char *item;
    int PackInfo::*field;
};

constexpr Amount Amounts[] = {
    { "coin", &PackInfo::coin },
    { "ticket", &PackInfo::ticket },
    { "lucky", &PackInfo::lucky },
    { "vip", &PackInfo::vip },
    { "real_ticket", &PackInfo::realTicket },
    { "green_verification", &PackInfo::greenVerification },
    { "tournament_point", &PackInfo::tournamentPoint },
    { "real_price", &PackInfo::realPrice },
};

// Packs with one type of content have its amount in their first reward, whatever its name.
int PackInfo::*OnlyAmount(ItemType type)
{
    switch (type) {
    case ItemType::Coin:
    case ItemType::DonateCoin:
        return &PackInfo::coin;
    case ItemType::Ticket:
    case ItemType::DonateTicket:
        return &PackInfo::ticket;
    case ItemType::Lucky:
        return &PackInfo::lucky;
    default:
        return nullptr;
    }
}

int Number(const QString &text)
{
    const auto number = StringExtensionsUtil::ToInt(text);
    if (!number)
        throw std::invalid_argument("not a number: " + text.toStdString());
    return *number;
}

ShopStep ReadStep(const Json &from)
{
    ShopStep step;
    step.id = TextOf(from, "id");
    step.name = TextOf(from, "name");
    step.price = TextOf(from, "price");
    step.discount = TextOf(from, "discount");
    step.rewards.emplace();
    for (const Json &reward : from.value("rewards", Json::array()))
        step.rewards->push_back({ TextOf(reward, "item"), TextOf(reward, "item_count") });
    return step;
}

}

QString ShopStep::Reward(QStringView item) const
{
    const ConfigItem *found = rewards ? EnumerableUtil::First(*rewards, &ConfigItem::item, item) : nullptr;
    return found ? found->item_count : QString();
}

std::vector<Shop> Shop::ReadAll()
{
    std::vector<Shop> shops;
    const Json center = AnyJson(AppData::Text("shopping_center"));
    if (!center.is_object())
        return shops;
    for (const Json &each : center.value("shops", Json::array())) {
        Shop &shop = shops.emplace_back(Shop{ .name = TextOf(each, "name") });
        for (const Json &step : each.value("steps", Json::array())) {
            if (step.is_object())
                shop.steps.push_back(ReadStep(step));
        }
    }
    return shops;
}

void PackInfo::Fields(FieldList &list)
{
    list("id", id)("type", type)("picture", picture)("availabilityTime", availabilityTime);
    list("backCard", backCard);
}

// Changes nothing if a value can't be read.
void PackInfo::Read(const ShopStep &step)
{
    PackInfo read = *this;
    read.name = { step.name.section(u'_', 1, 1), step.name.section(u'_', 0, 0) };
    read.price = Number(step.price);
    if (!step.discount.isEmpty())
        read.discount = Number(step.discount);
    for (const auto &[item, field] : Amounts) {
        if (const QString amount = step.Reward(QString::fromLatin1(item)); !amount.isEmpty())
            read.*field = Number(amount);
        else if (type == ItemType::OfferPack)
            read.*field = 0;
    }
    if (const auto only = OnlyAmount(type); only && !step.rewards->empty())
        read.*only = Number(step.rewards->front().item_count);
    read.avatarRange = step.Reward(u"avatar_range");
    *this = read;
}

std::vector<ConfigItem> PackInfo::Contents() const
{
    std::vector<ConfigItem> contents;
    const auto add = [&](const QString &item, int amount) {
        if (amount > 0)
            contents.push_back({ item, QString::number(amount) });
    };
    add(type == ItemType::DonateCoin ? u"coin_donate"_s : u"coin"_s, coin);
    add(type == ItemType::DonateTicket ? u"ticket_donate"_s : u"ticket"_s, ticket);
    add(u"lucky"_s, lucky);
    add(type == ItemType::VIPm ? u"vipm"_s : u"vip"_s, vip);
    add(u"green_verification"_s, greenVerification);
    return contents;
}
