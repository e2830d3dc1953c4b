#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "platform/records/AnyJson.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

namespace {

const Tables tables(
    "statistics",
    { "CREATE TABLE devices (player TEXT PRIMARY KEY REFERENCES accounts(id) ON DELETE CASCADE, facts JSON)",
      "CREATE TABLE audiences (player TEXT REFERENCES accounts(id) ON DELETE CASCADE, audience TEXT, "
      "PRIMARY KEY (player, audience))" });

constexpr int MaxNameLength = 100; // of an audience

// Stores the specifications of the player's device.
Response KeepDevice(const Request &request)
{
    std::map<QString, QString> facts = request.values;
    facts.erase(u"action"_s);
    Database::Run("INSERT OR REPLACE INTO devices VALUES (?, ?)", request.player, ToJson(facts));
    return {};
}

// The groups of players to which the developers send messages.
Response ChangeAudience(const Request &request)
{
    const QString action = request.Text(u"action"_s),
                  audience = request.Text(u"target_audience"_s).left(MaxNameLength);
    if (action == u"add"_s)
        Database::Run("INSERT OR IGNORE INTO audiences VALUES (?, ?)", request.player, audience);
    else if (action == u"delete"_s)
        Database::Run("DELETE FROM audiences WHERE player = ? AND audience = ?", request.player, audience);
    else
        throw Refusal(400, u"unknown action"_s);
    return {};
}

// Map, result and time of the player's last games, from his save.
Response LastGames(const Request &request)
{
    const Json save = AnyJson(Accounts::WithId(request.player)->save);
    Json games = AnyJson(TextOf(save, "last_games"));
    if (!games.is_array())
        return Json::array();
    const auto limit = size_t(std::max(0, request.Number(u"limit"_s)));
    if (games.size() > limit)
        games.erase(games.begin(), games.end() - Json::difference_type(limit));
    return games;
}

const Operations operations(Caller::Player, { { "userStatistics", KeepDevice },
                                              { "userGroupAudience", ChangeAudience },
                                              { "game_history_action", LastGames } });
}
