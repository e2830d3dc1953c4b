#pragma once

#include "core/records/ProfileRecords.h"

#include <nlohmann/json.hpp>

namespace Server {

// Somebody's looks, under the keys of his profile: who has given a souvenir, or was in a city.
nlohmann::json PlayerCard(const QString &player);

// The copies of souvenirs that players own.
class Souvenirs {
public:
    static std::vector<SouvenirClientData> Of(const QString &owner); // the latest first
    static int CountOf(const QString &owner, int item);
    // A copy of its own number. Without a giver it comes from the makers of the game.
    static void Give(const QString &owner, int item, const QString &giver = {}, bool anonymous = false,
                     int price = 0, SouvenirPriceType priceType = SouvenirPriceType::None);
    static int Editions(int item); // that will ever be made; 0 for an unknown one
};

}
