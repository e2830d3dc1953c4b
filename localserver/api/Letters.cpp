#include "Letters.h"

#include "Blocks.h"
#include "Profanity.h"
#include "Pushes.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Idempotency.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int MaxLetters = 100; // letters shown to a player
// The gift may also have been taken from the notice.
const QByteArray IsOpened =
    "EXISTS (SELECT 1 FROM gifts_opened WHERE code = gift AND gifts_opened.player = letters.player)";
// Unopened gifts from the game. They are listed first, and never deleted to make room.
const QByteArray IsDue = "(type IN ('gift', 'auction_gift') AND NOT " + IsOpened + ")";
constexpr int MaxTitleLength = 60, MaxMessageLength = 200; // for letters between players

// Letters without a player are for everybody.
const Tables tables("letters", { "CREATE TABLE letters (id INTEGER PRIMARY KEY AUTOINCREMENT,"
                                 " player TEXT REFERENCES accounts(id) ON DELETE CASCADE, type TEXT,"
                                 " title TEXT, msg TEXT, link TEXT, gift TEXT, icon TEXT, seen INTEGER)",
                                 "CREATE INDEX letters_of_player ON letters (player)" });

void Put(const Letter &letter, const QString &player)
{
    Database::Run("INSERT INTO letters (player, type, title, msg, link, gift, icon, seen)"
                  " VALUES (?, ?, ?, ?, ?, ?, ?, 0)",
                  player, letter.type, letter.title, letter.msg, letter.link, letter.gift, letter.icon);
}

Response Inbox(const Request &request)
{
    static const QByteArray latest =
        "SELECT id, type, title, msg, link, gift, icon, seen OR " + IsOpened +
        " AS seen,"
        " CASE WHEN player IS NULL THEN 'All' ELSE '' END AS clients FROM letters"
        " WHERE player = ? OR player IS NULL ORDER BY " +
        IsDue + " DESC, id DESC LIMIT ?";
    return Database::All<Letter>(latest, request.player, MaxLetters);
}

// Sends an avatar won in an auction to a friend, who gets it for free.
Response PassOn(const Request &request)
{
    if (WasDone(request))
        return {};
    const QString receiver = request.Text(u"friend_id"_s);
    if (receiver == request.player || !Accounts::WithId(receiver) || Blocks::Has(receiver, request.player))
        throw Refusal(404, u"no such player"_s);
    const auto won = Database::One<Letter>("SELECT * FROM letters WHERE id = ? AND player = ? AND type = ?",
                                           request.Number(u"msg_id"_s), request.player, u"auction_gift"_s);
    if (!won)
        throw Refusal(404, u"no such gift"_s);
    Database::Run("DELETE FROM letters WHERE id = ?", won->id);
    Letter{ .type = won->type,
            .title = Censored(request.Text(u"title"_s), u"***"_s).left(MaxTitleLength),
            .msg = Censored(request.Text(u"msg"_s), u"***"_s).left(MaxMessageLength),
            .link = u"0"_s,
            .gift = won->gift,
            .icon = won->icon }
        .SendTo(receiver);
    return {};
}

Response Act(const Request &request)
{
    const QString action = request.Text(u"action"_s);
    if (action == u"add"_s)
        return PassOn(request);
    if (action != u"seen"_s)
        throw Refusal(400, u"unknown action"_s);
    Database::Run("UPDATE letters SET seen = 1 WHERE id = ? AND player = ?", request.Number(u"msg_id"_s),
                  request.player);
    return {};
}

const Operations operations(Caller::Player, { { "getMessages", Inbox }, { "msg_action", Act } });

}

void Letter::SendTo(const QString &player, const QString &notice) const
{
    if (!gift.isEmpty()) // a gift that is sent again replaces its first letter
        Database::Run("DELETE FROM letters WHERE player = ? AND gift = ?", player, gift);
    Put(*this, player);
    // Makes room by deleting from the sender with the most letters, so that nobody can push out what others
    // sent. Letters without an unopened gift go first.
    static const QByteArray holds = "(coalesce(gift, '') <> '' AND NOT " + IsOpened + ")";
    static const QByteArray forget =
        "DELETE FROM letters WHERE id = (SELECT min(id) FROM letters WHERE player = ? AND NOT " + IsDue +
        " GROUP BY " + holds + ", link ORDER BY " + holds + ", count(*) DESC, min(id) LIMIT 1)";
    if (*Database::One<int>("SELECT count(*) FROM letters WHERE player = ?", player) > MaxLetters)
        Database::Run(forget, player);
    // The game shows a different notice for each kind of gift.
    const bool isPresent = type.endsWith(u"gift"_s) && type != u"auction_gift"_s;
    Push push{ .title = title,
               .body = msg,
               .properties = { { u"type"_s, !notice.isEmpty() ? notice
                                            : isPresent       ? type
                                                              : u"alarm"_s } } };
    if (isPresent)
        push.properties.merge(std::map<QString, QString>{ { u"gift"_s, gift }, { u"sender_id"_s, link } });
    push.SendTo(player);
}

bool Letter::IsNewFor(const QString &player) const
{
    return bool(Database::One<int>(
        "SELECT 1 FROM letters WHERE player = ? AND type = ? AND link = ? AND NOT seen", player, type, link));
}

void Letter::SendToAll() const
{
    Put(*this, {});
}
