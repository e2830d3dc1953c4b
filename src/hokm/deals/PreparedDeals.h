#pragma once

#include <QByteArray>

#include <optional>
#include <vector>

// The game's own deals, sorted by who usually wins them. Only the kind of each deal is stored: its cards come
// from its number, by a shuffle that must never change.
class PreparedDeals {
public:
    // `kinds` has a digit for each deal; other characters are ignored. 3 means that the player's team mostly
    // wins, 2 is even, 1 mostly lost. The digit is also the deal's weight when one is chosen, so 0 is never
    // dealt. Maps choose deals by their kind.
    explicit PreparedDeals(const QByteArray &kinds);

    int Count() const { return int(kinds.size()); }
    int Kind(int number) const { return kinds.at(size_t(number)); }
    static std::vector<int> Deck(int number); // in the order of dealing, from seat 0 on

    // A random deal of one of these kinds, or of any kind if there is none. Empty without deals.
    std::optional<int> Choose(const std::vector<int> &includeChances) const;
    // Shuffles the suits, so that each deal has 24 variants and players don't recognise it.
    static std::vector<int> ExchangeSuits(std::vector<int> deck);

private:
    std::vector<quint8> kinds;
};
