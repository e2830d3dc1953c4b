#include "Pushes.h"

#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int MaxPushes = 100; // pushes waiting for one player

const Tables tables("pushes", { "CREATE TABLE pushes (id INTEGER PRIMARY KEY AUTOINCREMENT,"
                                " player TEXT REFERENCES accounts(id) ON DELETE CASCADE,"
                                " title TEXT, body TEXT, properties JSON)",
                                "CREATE TABLE push_tokens (token TEXT PRIMARY KEY,"
                                " player TEXT UNIQUE REFERENCES accounts(id) ON DELETE CASCADE)",
                                "CREATE INDEX pushes_of_player ON pushes (player)" });

// Other players' games use this token to reach the player. It grants nothing else.
Response Token(const QString &player)
{
    const auto known = Database::One<QString>("SELECT token FROM push_tokens WHERE player = ?", player);
    const QString token = known ? *known : Accounts::NewSecret();
    if (!known)
        Database::Run("INSERT INTO push_tokens VALUES (?, ?)", token, player);
    return token;
}

Response Waiting(const Request &request)
{
    if (request.Text(u"action"_s) == u"register"_s)
        return Token(request.player);
    return Database::All<Push>("SELECT id, title, body, properties FROM pushes WHERE player = ? ORDER BY id",
                               request.player);
}

// Pushes are sent again until they are confirmed, because an answer can get lost.
Response Confirm(const Request &request)
{
    Database::Run("DELETE FROM pushes WHERE player = ? AND id <= ?", request.player, request.Number(u"id"_s));
    return {};
}

const Operations operations(Caller::Player, { { "push", Waiting }, { "pushConfirm", Confirm } });

}

void Push::SendTo(const QString &player) const
{
    if (title.isEmpty()) // only makes the game refresh something, so one is enough
        Database::Run("DELETE FROM pushes WHERE player = ? AND title = '' AND properties = ?", player,
                      properties);
    Database::Run("INSERT INTO pushes (player, title, body, properties) VALUES (?, ?, ?, ?)", player, title,
                  body, properties);
    // Makes room by deleting from the sender with the most pushes, so that nobody can push out those of
    // others.
    if (*Database::One<int>("SELECT count(*) FROM pushes WHERE player = ?", player) > MaxPushes)
        Database::Run("DELETE FROM pushes WHERE id = (SELECT min(id) FROM pushes WHERE player = ?"
                      " GROUP BY properties ->> 'sender_id' ORDER BY count(*) DESC, min(id) LIMIT 1)",
                      player);
}

QString Push::PlayerOf(const QString &token)
{
    const auto player = Database::One<QString>("SELECT player FROM push_tokens WHERE token = ?", token);
    return player ? *player : QString();
}
