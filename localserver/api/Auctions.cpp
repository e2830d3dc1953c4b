#include "Letters.h"
#include "Profiles.h"
#include "Sessions.h"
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

// Each day one portrait goes to the highest bidder, who pays in tickets when he takes it out of his inbox.
namespace {

const Tables tables("auctions", { "CREATE TABLE bids (auction INTEGER, player TEXT REFERENCES accounts(id)"
                                  " ON DELETE CASCADE, bid INTEGER, PRIMARY KEY (auction, player))" });

struct Bid {
    qint64 auction = 0; // the day
    QString player;
    int bid = 0;

    void Fields(FieldList &list) { list("auction", auction)("player", player)("bid", bid); }
};

int PortraitOf(qint64 auction)
{
    static const Json portraits = Configuration::Table(u"cosmetics"_s).at("avatars");
    return portraits.at(size_t(auction) % portraits.size()).at("id");
}

Nullable<Bid> Highest(qint64 auction)
{
    return Database::One<Bid>("SELECT * FROM bids WHERE auction = ? ORDER BY bid DESC LIMIT 1", auction);
}

void HandOver()
{
    for (const qint64 over :
         Database::All<qint64>("SELECT DISTINCT auction FROM bids WHERE auction < ?", TehranDay())) {
        const Bid won = *Highest(over);
        Letter{ .type = u"auction_gift"_s,
                .title = u"برندهٔ حراج چهره"_s,
                .msg =
                    u"بیشترین پیشنهاد مال تو بود. چهره‌ات را بردار!"_s,
                .link = QString::number(won.bid),
                .icon = QString::number(PortraitOf(over)) }
            .SendTo(won.player);
        Database::Run("DELETE FROM bids WHERE auction = ?", over);
    }
}

const Listener<LoggedIn> loggedIn([](const LoggedIn &) { HandOver(); });
const Listener<PreparingAppData> listener([](PreparingAppData &data) {
    data.settings["avatar_auction_id"] = std::to_string(TehranDay());
});

Response Show(const Request &request)
{
    if (request.Text(u"auction_id"_s) != QString::number(TehranDay()))
        throw Refusal(404, u"no such auction"_s);
    const auto highest = Highest(TehranDay());
    return Json{ { "auction_id", std::to_string(TehranDay()) },
                 { "avatar", PortraitOf(TehranDay()) },
                 { "bid", highest ? highest->bid : 0 },
                 { "client_name", highest ? SummaryOf(highest->player).value("name", "") : "" },
                 { "seconds", (TehranDay() + 1) * Day - Tehran - Now() } };
}

Response Offer(const Request &request)
{
    Show(request); // throws if it's over
    const auto highest = Highest(TehranDay());
    const int bid = request.Number(u"bid"_s);
    if (bid <= (highest ? highest->bid : 0))
        throw Refusal(409, u"not the highest"_s);
    if (bid > TextOf(AnyJson(Accounts::WithId(request.player)->save), "gem").toInt())
        throw Refusal(409, u"not enough tickets"_s);
    Database::Put("bids", Bid{ TehranDay(), request.player, bid });
    return Show(request);
}

const Operations operations(Caller::Player,
                            { { "auction?action=get", Show }, { "auction?action=bid", Offer } });

}
