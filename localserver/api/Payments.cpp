#include "Payments.h"

#include "Dues.h"
#include "GiftCardOrder.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

const Tables tables("payments",
                    { "CREATE TABLE payments (token TEXT PRIMARY KEY, amount INTEGER, description TEXT,"
                      " callback TEXT, player TEXT REFERENCES accounts(id) ON DELETE CASCADE, item_id TEXT,"
                      " payload TEXT, state INTEGER)",
                      "CREATE INDEX payments_of_player ON payments (player)" });

constexpr qsizetype MaxPayloadLength = 4000;

// A product sold for money: an entry of one of the shops, or a special offer.
struct Sold {
    int price = 0; // in Toman
    nlohmann::json contents;
};

std::optional<Sold> Find(const QString &item)
{
    const auto settings = Configuration::Table(u"app_data"_s);
    for (const auto &shop : settings.at("shopping_center").at("shops")) {
        for (const auto &step : shop.at("steps")) {
            if (TextOf(step, "id") != item)
                continue;
            const bool isReduced = TextOf(shop, "name") == u"newbie_packages"_s;
            return Sold{ TextOf(step, isReduced ? "discount" : "price").toInt(), step.at("rewards") };
        }
    }
    for (const auto &offer : settings.at("shop").at("items")) {
        if (TextOf(offer, "id") == item)
            return Sold{ TextOf(offer, "discount").toInt(), offer.at("data") };
    }
    for (const auto &step : Configuration::Steps("chat_message_categories")) {
        if (const QString sku = Configuration::ValueIn(step, "sku"); !sku.isEmpty() && sku == item)
            return Sold{ TextOf(step, "price").toInt(), nlohmann::json::array() };
    }
    return std::nullopt;
}

// Refuses the payment if this isn't the item's price.
void CheckSum(const QString &player, const QString &item, const QString &payload, int amount)
{
    if (item != u"gift_card") {
        const auto sold = Find(item);
        if (!sold || sold->price != amount)
            throw Refusal(400, u"invalid_payment"_s);
        return;
    }
    if (amount < Configuration::Setting("min_gift_card_price"))
        throw Refusal(400, u"insufficient_price"_s);
    const qint64 price = GiftCardOrder::In(payload).Price(player);
    if (price == 0 || price != amount)
        throw Refusal(400, u"invalid_payment"_s);
}

// The gateway knows only the sum so far. This adds what is bought, and by whom.
Response Create(const Request &request)
{
    const auto payment = Payment::With(request.Text(u"authority"_s));
    const int amount = request.Number(u"amount"_s);
    const QString item = request.Text(u"sku"_s), payload = request.Text(u"payload"_s);
    if (!payment || !payment->player.isEmpty() || payment->amount != amount || item.isEmpty() ||
        payload.size() > MaxPayloadLength)
        throw Refusal(400, u"invalid_payment"_s);
    CheckSum(request.player, item, payload, amount);
    Database::Run("UPDATE payments SET player = ?, item_id = ?, payload = ? WHERE token = ?", request.player,
                  item, payload, payment->token);
    return {};
}

// Can be repeated until the game confirms the delivery: it may have been killed before it could deliver.
Response Verify(const Request &request)
{
    auto payment = Payment::With(request.Text(u"key"_s));
    if (!payment || payment->player != request.player || payment->state == Payment::Delivered)
        throw Refusal(404, u"payment not find"_s);
    if (payment->state == Payment::Paid) {
        payment->SetState(Payment::Verified);
        Publish(ItemPaid{ payment->player, payment->item_id, payment->payload, payment->amount });
    }
    return payment->AsJson();
}

Response Uncompleted(const Request &request)
{
    auto answer = nlohmann::json::array();
    for (const auto &payment :
         Database::All<Payment>("SELECT * FROM payments WHERE player = ? AND state IN (?, ?)", request.player,
                                int(Payment::Paid), int(Payment::Verified)))
        answer.push_back(payment.AsJson());
    if (answer.empty())
        throw Refusal(404, u"payment not find"_s);
    return answer;
}

const Listener<PurchaseRecorded> recorded([](const PurchaseRecorded &purchase) {
    auto payment = Payment::With(purchase.token);
    if (payment && payment->player == purchase.player && payment->state == Payment::Verified)
        payment->SetState(Payment::Delivered);
});

// Asked before the payment: does the item still hold what the player was shown?
Response Check(const Request &request)
{
    const auto wanted = AnyJson(request.Text(u"payload"_s));
    const auto sold = wanted.is_object() ? Find(TextOf(wanted, "id")) : std::nullopt;
    if (!sold)
        throw Refusal(404, u"unknown item"_s);
    const auto &items = wanted.at("items");
    for (const auto &thing : sold->contents) {
        const std::string name = thing.at("item");
        if (items.contains(name) && TextOf(items, name.c_str()) != TextOf(thing, "item_count"))
            throw Refusal(409, u"it holds something else now"_s);
    }
    return {};
}

// Purchases from a phone's app store don't exist here.
Response NoPurchase(const Request &)
{
    return u"payment not valid"_s;
}

Response NoPurchases(const Request &)
{
    return nlohmann::json::array();
}

const Operations operations(Caller::Player, { { "payment_create", Create },
                                              { "paymentVerify", Verify },
                                              { "get_uncompleted_purchases", Uncompleted },
                                              { "verify_payment", Check },
                                              { "paymentValidateSibApp", NoPurchase },
                                              { "get_uncompleted_purchases_sibapp", NoPurchases } });

}

Nullable<Payment> Payment::With(const QString &token)
{
    return Database::One<Payment>("SELECT * FROM payments WHERE token = ?", token);
}

void Payment::SetState(State newState)
{
    state = newState;
    Database::Run("UPDATE payments SET state = ? WHERE token = ?", state, token);
}

nlohmann::json Payment::AsJson() const
{
    return { { "token", token.toStdString() },
             { "amount", amount },
             { "item_id", item_id.toStdString() },
             { "payload", payload.toStdString() },
             { "is_verified", state == Verified } };
}
