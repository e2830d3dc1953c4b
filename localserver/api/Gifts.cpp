#include "Gifts.h"

#include "Dues.h"
#include "GiftCardOrder.h"
#include "Guesses.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profiles.h"
#include "localserver/Accounts.h"
#include "localserver/Configuration.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"
#include "platform/records/AnyJson.h"

#include <QRandomGenerator>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables tables(
    "gifts",
    { "CREATE TABLE gifts (code TEXT PRIMARY KEY, giver TEXT, reward TEXT, uses INTEGER, until INTEGER)",
      "CREATE TABLE gifts_opened (code TEXT, player TEXT, PRIMARY KEY (code, player))",
      // The request that opened the gift: if its answer got lost, it is repeated and answered again.
      "ALTER TABLE gifts_opened ADD COLUMN request TEXT",
      "ALTER TABLE gifts ADD COLUMN request TEXT", // the same for creating a card
      // Cards that are paid for but not created yet: one, or one for each member of a clan.
      "CREATE TABLE cards_paid (id INTEGER PRIMARY KEY,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, contents TEXT, cards INTEGER,"
      " for_clan INTEGER)",
      "INSERT INTO cards_paid (player, contents, cards, for_clan) SELECT player,"
      " replace(substr(item, 11), ' for a clan', ''), amount, item LIKE '% for a clan' FROM dues"
      " WHERE item LIKE 'gift card %' AND amount > 0" });

struct Gift {
    QString code;
    QString giver;
    QString reward;   // JSON, amounts by item
    int uses = 1;     // how many players can open it
    qint64 until = 0; // seconds since 1970; 0 means no limit
    QString request;  // the request that created this card
    bool isOfLevel = false;

    void Fields(FieldList &list)
    {
        list("code", code)("giver", giver)("reward", reward)("uses", uses)("until", until);
        list("request", request);
    }
};

// A public code, or one for reaching a level. Unlike generated codes, these are short enough to guess.
Nullable<Gift> FindPublic(const QString &code, const QString &player)
{
    for (const Json &each : Configuration::Table(u"gift_codes"_s)) {
        if (TextOf(each, "code") == code &&
            each.value("level", 1) <= SummaryOf(player).at("boarder").get<int>())
            return Gift{ .code = code,
                         .reward = TextOf(each, "reward"),
                         .uses = TextOf(each, "uses").toInt(),
                         .isOfLevel = each.contains("level") };
    }
    return {};
}

Response Open(const Request &request)
{
    const QString code = request.Text(u"gift_id"_s).trimmed().toUpper();
    auto gift = Database::One<Gift>("SELECT * FROM gifts WHERE code = ?", code);
    if (!gift) {
        const QString guesser = u"gifts of "_s + request.player;
        gift = FindPublic(code, request.player);
        if (!gift || !gift->isOfLevel) // codes for a level can be tried freely by those who have reached it
            Guesses::Check(guesser);
        if (!gift) {
            Guesses::AddWrong(guesser);
            return Refusal(404, u"wrong code"_s);
        }
    }
    const Json reward = AnyJson(gift->reward), json = { { "version", "1" }, { "data", reward } };
    const QString requestId = Accounts::Fingerprint(QString::fromUtf8(request.key));
    if (const auto opened = Database::One<QString>(
            "SELECT coalesce(request, '') FROM gifts_opened WHERE code = ? AND player = ?", code,
            request.player))
        return *opened == requestId && !request.key.isEmpty() ? Response(json) : Response(u"already owned"_s);
    if (gift->until && gift->until < Now())
        throw Refusal(410, u"expired"_s);
    if (*Database::One<int>("SELECT COUNT(*) FROM gifts_opened WHERE code = ?", code) >= gift->uses)
        throw Refusal(410, u"limit reached"_s);
    Database::Run("INSERT INTO gifts_opened VALUES (?, ?, ?)", code, request.player, requestId);
    Json things = Json::array();
    for (const auto &[item, amount] : reward.items())
        things.push_back({ { "item", item }, { "item_count", amount } });
    Due::AddAll(request.player, things);
    Leaderboards::AddCups(request.player, TextOf(reward, "cup").toInt());
    return json;
}

// Without letters and digits that look alike.
QString NewCode()
{
    static constexpr QLatin1StringView letters("ABCDEFGHJKLMNPQRSTUVWXYZ23456789");
    QString code;
    while (code.size() < 10)
        code += letters.at(QRandomGenerator::system()->bounded(int(letters.size())));
    return code;
}

struct PaidCards {
    int id = 0, cards = 0;

    void Fields(FieldList &list) { list("id", id)("cards", cards); }
};

const Listener<ItemPaid> paid([](const ItemPaid &paid) {
    if (paid.item != u"gift_card"_s)
        return;
    const auto order = GiftCardOrder::In(paid.payload);
    if (const int cards = order.CardsFor(paid.amount); cards > 0)
        Database::Run("INSERT INTO cards_paid (player, contents, cards, for_clan) VALUES (?, ?, ?, ?)",
                      paid.player, order.Contents(), cards, order.forClan);
});

QString RewardOf(const GiftCardOrder &card, qint64 cards)
{
    return TextOf(Json{
        { "coin", cards * card.coins }, { "ticket", cards * card.tickets }, { "vip", cards * card.days } });
}

// Gives each clan member a card. The buyer gets what he paid for members who have left since.
Response GiveClan(Gift gift, const GiftCardOrder &card, int cards, const QString &clan)
{
    const int members = Answered(ClanGiftMade{ gift.giver, clan, gift.code }).members;
    if (members == 0)
        throw Refusal(409, u"no clan"_s);
    gift.uses = std::min(members, cards);
    Database::Put("gifts", gift);
    if (cards > members)
        Letter{
            .type = u"gift"_s,
            .title = u"هدیه‌ای که ماند"_s,
            .msg =
                u"چند نفر از اکیپ رفته‌اند. هدیهٔ آن‌ها مال توست."_s,
            .gift = MakeGift(AnyJson(RewardOf(card, cards - members)))
        }
            .SendTo(gift.giver);
    return u"clan gift send success"_s;
}

// Creates cards only from what was paid. If the code never arrived, because the game or the network failed,
// the player gets it by asking again. If he has left his clan since, one card has the value of all.
Response MakeCard(const Request &request)
{
    const Json asked = AnyJson(request.Text(u"custom_gifts"_s));
    if (!asked.is_object())
        throw Refusal(400, u"no card"_s);
    const GiftCardOrder card{ TextOf(asked, "coin").toInt(), TextOf(asked, "ticket").toInt(),
                              TextOf(asked, "vip").toInt() };
    const bool forClan = request.Text(u"is_clan_gift"_s) == u"True"_s;
    Gift gift{ .code = NewCode(),
               .giver = request.player,
               .request = Accounts::Fingerprint(QString::fromUtf8(request.key)) };
    const auto made = Database::One<QString>("SELECT code FROM gifts WHERE giver = ? AND request = ?",
                                             gift.giver, gift.request);
    if (made && !request.key.isEmpty())
        return forClan ? u"clan gift send success"_s : *made;
    const auto paid = Database::One<PaidCards>("SELECT id, cards FROM cards_paid WHERE player = ?"
                                               " AND contents = ? AND for_clan >= ? ORDER BY for_clan, id",
                                               gift.giver, card.Contents(), forClan);
    if (!paid)
        throw Refusal(403, u"not due"_s);
    Database::Run("DELETE FROM cards_paid WHERE id = ?", paid->id);
    gift.reward = RewardOf(card, forClan ? 1 : paid->cards);
    if (forClan)
        return GiveClan(gift, card, paid->cards, request.Text(u"clan_id"_s));
    Database::Put("gifts", gift);
    return gift.code;
}

const Operations operations(Caller::Player, { { "gift", Open }, { "giftCard", MakeCard } });

}

QString Server::MakeGift(const Json &reward)
{
    const Gift gift{ .code = NewCode(), .reward = TextOf(reward) };
    Database::Put("gifts", gift);
    return gift.code;
}

bool Server::HasMadeCard(const QString &player, const QString &code)
{
    return !Database::All<int>("SELECT 1 FROM gifts WHERE code = ? AND giver = ?", code, player).empty();
}
