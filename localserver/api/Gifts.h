#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// The code of a present for one player: { "coin": 500, "avatar": 12 }. Whoever makes it sees to it that he
// alone learns the code.
QString MakeGift(const nlohmann::json &reward);
// Whether the player has paid for the card with this code.
bool HasMadeCard(const QString &player, const QString &code);
}
