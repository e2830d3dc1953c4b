#include "Friends.h"

#include "Blocks.h"
#include "Profiles.h"
#include "Subscriptions.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

constexpr int MaxFriends = 20;   // friends of one player
constexpr int MaxRequests = 100; // the latest ones shown to a player
constexpr int Seats = 3;         // of the other players at a table: only favourites can be invited there

// A friendship has two rows, because each of the two has settings of his own.
const Tables tables("friends",
                    { "CREATE TABLE friends (player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " friend TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " favorite INTEGER, notices INTEGER, PRIMARY KEY (player, friend))",
                      "CREATE TABLE friend_requests (sender TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " receiver TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                      " PRIMARY KEY (sender, receiver))",
                      "CREATE INDEX requests_to_player ON friend_requests (receiver)" });

struct Row {
    QString id;
    QString token = ""; // for pushes
    bool favorite = false;
    bool notices = false; // the player wants notices from this friend
    bool welcome = false; // the friend wants notices from the player

    void Fields(FieldList &list)
    {
        list("id", id)("token", token)("favorite", favorite)("notices", notices);
        list("welcome", welcome);
    }
};

// The game expects flags as texts.
const char *Flag(bool value)
{
    return value ? "true" : "false";
}

// Subscriptions come from the server's own records, everything else from the friend's game.
Json AsJson(const std::vector<Row> &rows, bool accepted)
{
    Json all = Json::array();
    for (const Row &row : rows) {
        const Json shown = ExposedOf(row.id);
        const Subscription vip = Subscription::Of(row.id, u"vip"_s),
                           badge = Subscription::Of(row.id, u"verification"_s);
        all.push_back({ { "client_id", row.id.toStdString() },
                        { "client_name", TextOf(shown, "name").toStdString() },
                        { "client_level", NumberIn(shown, "boarder", 1) },
                        { "avatar", NumberIn(shown, "avatar", 43) },
                        { "legendary", NumberIn(shown, "legendary_boarder", -1) },
                        { "VIP", int(vip.Days() && vip.type == 1) },
                        { "VIPm", int(vip.Days() && vip.type == 2) },
                        { "VERIFICATION_TYPE", badge.Days() ? badge.type : 0 },
                        { "notif", Flag(row.welcome) },
                        { "notif_friend", Flag(row.notices) },
                        { "favorite", Flag(row.favorite) },
                        { "chat_token", "" },
                        { "fcm_token_new", TextOf(shown, "fcm_token_new").toStdString() },
                        { "vnn_token", row.token.toStdString() },
                        { "accept", Flag(accepted) },
                        { "seen", Flag(accepted) } });
    }
    return all;
}

Response List(const Request &request)
{
    return Friends::Of(request.player);
}

Response Requests(const Request &request)
{
    auto latest = Database::All<Row>(
        "SELECT sender AS id, token FROM friend_requests LEFT JOIN push_tokens ON player = sender"
        " WHERE receiver = ? ORDER BY friend_requests.rowid DESC LIMIT ?",
        request.player, MaxRequests);
    std::ranges::reverse(latest);
    return AsJson(latest, false);
}

void CheckRoom(const QString &player, const char *otherwise)
{
    if (*Database::One<int>("SELECT count(*) FROM friends WHERE player = ?", player) >= MaxFriends)
        throw Refusal(409, QString::fromLatin1(otherwise));
}

// Returns the invited player, unless he is a friend or was invited before.
Response SendRequest(const Request &request)
{
    const QString asked = request.Text(u"friend_id"_s).trimmed();
    if (asked == request.player)
        throw Refusal(400, u"That's your own ID"_s);
    if (!Accounts::WithId(asked) || Blocks::Has(asked, request.player))
        throw Refusal(404, u"Player not found"_s);
    if (Friends::Are(request.player, asked))
        return u"friends before"_s;
    CheckRoom(request.player, "You Have Maximum Friends limit");
    Blocks::Lift(request.player, asked); // a request for friendship unblocks the player
    const int added =
        Database::Run("INSERT OR IGNORE INTO friend_requests VALUES (?, ?)", request.player, asked);
    return added ? asked : u"invited before"_s;
}

// Repeated answers, even from another device, are fine: the first one counts.
Response Accept(const QString &player, const QString &sender)
{
    if (Friends::Are(player, sender))
        return {};
    if (!Database::Run("DELETE FROM friend_requests WHERE sender = ? AND receiver = ?", sender, player))
        throw Refusal(404, u"Request not found"_s);
    Database::Run("DELETE FROM friend_requests WHERE sender = ? AND receiver = ?", player, sender);
    CheckRoom(player, "You Have Maximum Friends limit");
    CheckRoom(sender, "Your friend's list is full");
    for (const auto &[one, other] : { std::pair(player, sender), std::pair(sender, player) })
        Database::Run(
            "INSERT INTO friends VALUES (?, ?, (SELECT count(*) < ? FROM friends WHERE player = ?), 1)", one,
            other, Seats, one);
    return {};
}

Response Act(const Request &request)
{
    const QString action = request.Text(u"action"_s), other = request.Text(u"friend_id"_s);
    const auto change = [&](const char *sql) { // fails if the other player has ended the friendship
        if (!Database::Run(sql, request.player, other))
            throw Refusal(404, u"no such friend"_s);
    };
    if (action == u"accept"_s)
        return Accept(request.player, other);
    if (action == u"reject"_s)
        Database::Run("DELETE FROM friend_requests WHERE sender = ? AND receiver = ?", other, request.player);
    else if (action == u"favorite"_s)
        change("UPDATE friends SET favorite = NOT favorite WHERE player = ? AND friend = ?");
    else if (action == u"notif"_s)
        change("UPDATE friends SET notices = NOT notices WHERE player = ? AND friend = ?");
    else if (action == u"delete"_s) {
        Database::Run("DELETE FROM friends WHERE (player = ? AND friend = ?) OR (friend = ? AND player = ?)",
                      request.player, other, request.player, other);
        return u"Your Friend is Deleted"_s;
    } else
        throw Refusal(400, u"unknown action"_s);
    return {};
}

// The list of friends is left out if the player keeps it private.
const Listener<ProfileShown> listener([](ProfileShown &shown) {
    if (shown.player == shown.viewer || shown.profile.value("friend_visibility", 0) < 2)
        shown.profile["friends"] = Friends::Of(shown.player);
});

const Operations operations(Caller::Player, { { "friendsProfile", List },
                                              { "getFirendRequest", Requests },
                                              { "sendFirendRequest", SendRequest },
                                              { "actionFirendRequest", Act } });

}

bool Friends::Are(const QString &player, const QString &other)
{
    return !Database::All<int>("SELECT 1 FROM friends WHERE player = ? AND friend = ?", player, other)
                .empty();
}

Json Friends::Of(const QString &player)
{
    return AsJson(
        Database::All<Row>("SELECT own.friend AS id, token, own.favorite, own.notices, his.notices AS welcome"
                           " FROM friends own "
                           " JOIN friends his ON his.player = own.friend AND his.friend = own.player"
                           " LEFT JOIN push_tokens ON push_tokens.player = own.friend"
                           " WHERE own.player = ? ORDER BY own.rowid",
                           player),
        true);
}
