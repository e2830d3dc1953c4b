#include "Winnings.h"
#include "localserver/Accounts.h"
#include "localserver/Database.h"
#include "localserver/Events.h"
#include "localserver/Operations.h"

#include <nlohmann/json.hpp>

using namespace Qt::StringLiterals;
using namespace Server;
using Json = nlohmann::json;

// The tickets of a player's last win on each map, for a game that missed the end of the round.
namespace {

const Tables tables("room_rewards",
                    { "CREATE TABLE room_rewards (player TEXT REFERENCES accounts(id)"
                      " ON DELETE CASCADE, map TEXT, tickets INTEGER, PRIMARY KEY (player, map))" });

const Listener<GameWon> won([](const GameWon &game) {
    const int tickets = Winnings::TicketsOf(game);
    if (tickets > 0 && Accounts::WithId(game.player))
        Database::Run("INSERT OR REPLACE INTO room_rewards VALUES (?, ?, ?)", game.player, game.map, tickets);
});

Response Claim(const Request &request)
{
    const QString map = request.Text(u"item_id"_s);
    const auto tickets = Database::One<int>("SELECT tickets FROM room_rewards WHERE player = ? AND map = ?",
                                            request.player, map);
    if (!tickets)
        throw Refusal(404, u"no reward"_s);
    Database::Run("DELETE FROM room_rewards WHERE player = ? AND map = ?", request.player, map);
    return Json{ { "resource", "Ticket" }, { "payload", std::to_string(*tickets) } };
}

const Operations operations(Caller::Player, { { "claim_room_reward", Claim } });

}
