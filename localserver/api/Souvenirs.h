#pragma once

#include "core/records/ProfileRecords.h"

#include <map>
#include <nlohmann/json.hpp>

namespace Server {

// Somebody's looks, under the keys of his profile: who has given a souvenir, or was in a city.
nlohmann::json PlayerCard(const QString &player);

// The copies of souvenirs that players own.
class Souvenirs {
public:
    // The latest first.
    static std::vector<SouvenirClientData> Of(const QString &owner, int most, int offset = 0);
    // So many of each kind at most, without those of it that are elsewhere.
    static std::vector<SouvenirClientData> OfEachKind(const QString &owner, int most,
                                                      std::map<int, int> elsewhere);
    static int CountOf(const QString &owner, int item);
    // A copy of its own number. Without a giver it comes from the makers of the game.
    static void Give(const QString &owner, int item, const QString &giver = {}, bool anonymous = false,
                     int price = 0, SouvenirPriceType priceType = SouvenirPriceType::None);
    static int Editions(int item); // that will ever be made; 0 for an unknown one
};

}
