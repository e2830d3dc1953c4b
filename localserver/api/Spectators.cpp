#include "localserver/rooms/SpectatorEvents.h"

#include "Gifts.h"
#include "Leaderboards.h"
#include "Letters.h"
#include "Profiles.h"
#include "Pushes.h"
#include "RealTime.h"
#include "hokm/rooms/RoomPropertyRecords.h"
#include "hokm/rooms/Spectators.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Idempotency.h"
#include "localserver/Operations.h"
#include "localserver/edge/EdgeRoomServer.h"
#include "platform/records/AnyJson.h"
#include "platform/records/CompressedText.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

// A player's balance is in the save that his game has sent last. What he has spent since is subtracted.
const Tables tables(
    "spectators",
    { "CREATE TABLE spectator_spendings (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, item TEXT,"
      " amount INTEGER, saves INTEGER)",
      "CREATE INDEX spendings_of_player ON spectator_spendings (player)",
      // Donations that a room hasn't announced yet.
      "CREATE TABLE donations (id INTEGER PRIMARY KEY, room TEXT,"
      " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, type INTEGER, amount INTEGER)",
      "CREATE TABLE predictions_decided (room TEXT, player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
      " PRIMARY KEY (room, player))" });

bool Spend(const QString &player, const QString &item, int amount)
{
    const auto account = Accounts::WithId(player);
    const Json save = account ? AnyJson(account->save) : Json();
    if (!save.is_object())
        return false;
    const int blocked = item == u"gem"_s ? std::max(0, TextOf(save, "ticket_blocked").toInt()) : 0;
    const int spent = *Database::One<int>("SELECT coalesce(sum(amount), 0) FROM spectator_spendings"
                                          " WHERE player = ? AND item = ? AND saves = ?",
                                          player, item, account->saves);
    if (TextOf(save, item.toLatin1()).toInt() - blocked - spent < amount)
        return false;
    Database::Run("DELETE FROM spectator_spendings WHERE player = ? AND saves <> ?", player, account->saves);
    Database::Run("INSERT INTO spectator_spendings VALUES (?, ?, ?, ?)", player, item, amount,
                  account->saves);
    return true;
}

struct Watched {
    QString id;
    RoomMetaData room;
};

// The game that the player is watching.
std::optional<Watched> WatchedBy(const QString &player)
{
    std::optional<Watched> watched;
    if (!RealTime::rooms)
        return watched;
    RealTime::rooms->Rooms.ForEach([&](const auto &room, int) {
        if (watched || !room.Players->contains(player) || !room.Properties->contains(u"room_players_data"_s))
            return;
        const auto people =
            FromJson<RoomPlayersData>(Decompress(room.Properties->at(u"room_players_data"_s)));
        const auto data = FromJson<RoomMetaData>(Decompress(room.Properties->at(u"room_meta_data"_s)));
        const bool isThere = std::ranges::any_of(people.OnlinePlayers, [&](const RoomOnlinePlayer &each) {
            return each.PlayerId == player && each.PlayerType == OnlinePlayerType::Visitor &&
                   each.PlayerState != OnlinePlayerState::Left;
        });
        if (isThere && data.RoomState == RoomState::Started)
            watched = Watched{ room.Id, data };
    });
    return watched;
}

// A spectator's donation is shared between the players at the table, who get it by letter. The shares of
// computer players are lost.
Response Donate(const Request &request)
{
    if (WasDone(request))
        return {};
    const bool isCoin = request.Number(u"donation_type"_s) == int(DonationType::Coin);
    const int index = request.Number(u"index"_s);
    const auto &amounts = isCoin ? Spectators::DonateCoinAmounts : Spectators::DonateAmounts;
    if (index < 0 || index >= int(amounts.size()))
        throw Refusal(400, u"no such amount"_s);
    const auto watched = WatchedBy(request.player);
    if (!watched)
        throw Refusal(409, u"he watches no game"_s);
    const int amount = amounts.at(index);
    if (!Spend(request.player, isCoin ? u"coin_donate"_s : u"ticket_donate"_s, amount))
        throw Refusal(409, u"not enough"_s);
    Database::Run("INSERT INTO donations (room, player, type, amount) VALUES (?, ?, ?, ?)", watched->id,
                  request.player, int(isCoin ? DonationType::Coin : DonationType::Ticket), amount);
    const int share = Spectators::ShareOf(amount, watched->room.PlayersCount);
    const QString donor = TextOf(ExposedOf(request.player), "name");
    for (const RoomOnlinePlayer &seat : watched->room.OrderedRoomOnlinePlayers) {
        if (Accounts::WithId(seat.PlayerId))
            Letter{
                .type = u"profile_gift"_s,
                .title = u"حمایت از میز"_s,
                .msg = donor + u" بازی‌ات را دید و از میزت حمایت کرد."_s,
                .link = request.player,
                .gift = MakeGift(Json::object({ { isCoin ? "coin" : "ticket", share } }))
            }.SendTo(seat.PlayerId, u"donate"_s); // at a table, the game shows no other notice for it
    }
    return {};
}

const Operations operations(Caller::Player, { { "donate", Donate } });

const Listener<DonationShown> shown([](DonationShown &donation) {
    donation.wasGiven =
        Database::Run("DELETE FROM donations WHERE id = (SELECT min(id) FROM donations WHERE room = ?"
                      " AND player = ? AND type = ? AND amount = ?)",
                      donation.room, donation.player, int(donation.type), donation.amount) > 0;
});

const Listener<PredictionMade> made([](PredictionMade &prediction) {
    Database::AllOrNothing([&] { prediction.canPay = Spend(prediction.player, u"gem"_s, prediction.price); });
});

// Decided once per room and player, even if the room repeats it after a restart.
const Listener<PredictionDecided> decided([](const PredictionDecided &prediction) {
    Database::AllOrNothing([&] {
        const QString &player = prediction.player;
        if (!Accounts::WithId(player) ||
            !Database::Run("INSERT OR IGNORE INTO predictions_decided VALUES (?, ?)", prediction.room,
                           player))
            return;
        Leaderboards::Add(player, u"prediction"_s, 0, 1);
        const QString cups = QString::number(prediction.cups);
        if (prediction.isRight && prediction.cups > 0)
            Letter{
                .type = u"gift"_s,
                .title = u"پیش‌بینی درست"_s,
                .msg = u"تیمی که گفته بودی برد: "_s + cups + u" جام مال توست."_s,
                .gift = MakeGift(Json::object({ { "cup", prediction.cups } }))
            }.SendTo(player);
        Push{
            .title = prediction.isRight ? u"درست گفتی!"_s : u"این بار نشد"_s,
            .body = prediction.isRight ? cups + u" جام در نامه‌هایت منتظر توست."_s
                                       : u"تیمی که گفته بودی باخت."_s,
            .properties = { { u"type"_s, u"prediction"_s } }
        }.SendTo(player);
    });
});

}
