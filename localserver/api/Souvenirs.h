#pragma once

#include "core/records/ProfileRecords.h"

#include <map>
#include <nlohmann/json.hpp>

namespace Server {

// A player's looks, under the keys of his profile, for givers of souvenirs and visitors of a city.
nlohmann::json PlayerCard(const QString &player);

// The copies of souvenirs that players own.
class Souvenirs {
public:
    // The latest first.
    static std::vector<SouvenirClientData> Of(const QString &owner, int most, int offset = 0);
    // At most so many of each kind, not counting those that are `elsewhere`.
    static std::vector<SouvenirClientData> OfEachKind(const QString &owner, int most,
                                                      std::map<int, int> elsewhere);
    static int CountOf(const QString &owner, int item);
    // Gives a copy with a number of its own. Without a giver it comes from the game.
    static void Give(const QString &owner, int item, const QString &giver = {}, bool anonymous = false,
                     int price = 0, SouvenirPriceType priceType = SouvenirPriceType::None);
    static int Editions(int item); // how many copies will ever be made; 0 for an unknown one
};

}
