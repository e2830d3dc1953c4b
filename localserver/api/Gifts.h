#pragma once

#include <nlohmann/json_fwd.hpp>

#include <QString>

namespace Server {

// Creates a gift, { "coin": 500, "avatar": 12 }, and returns its code. One player can open it: whoever has
// the code, so send it to nobody else.
QString MakeGift(const nlohmann::json &reward);
// Whether the player has paid for the gift card with this code.
bool HasMadeCard(const QString &player, const QString &code);
}
