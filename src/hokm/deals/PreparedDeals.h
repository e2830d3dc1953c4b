#pragma once

#include <QByteArray>

#include <optional>
#include <vector>

// The game's own collection of deals, sorted by who wins them. A deal is stored as its kind alone: its cards
// come from its number, by a shuffle that is the same on every machine and mustn't change.
class PreparedDeals {
public:
    // `kinds` has a digit for each deal, by number; all else in it is passed over. Maps choose deals by their
    // kind, and it is their weight, too: 3 are those that the player's team mostly wins, 2 even ones, 1 those
    // that it mostly loses. 0 never comes.
    explicit PreparedDeals(const QByteArray &kinds);

    int Count() const { return int(kinds.size()); }
    int Kind(int number) const { return kinds.at(size_t(number)); }
    static std::vector<int> Deck(int number); // in the order of dealing, from seat 0 on

    // The number of a deal that the map allows, or of any when it allows none; nothing when there is none.
    std::optional<int> Choose(const std::vector<int> &includeChances) const;
    // The same deal with its suits exchanged by chance: each is 24 deals, of which a player knows none again.
    static std::vector<int> ExchangeSuits(std::vector<int> deck);

private:
    std::vector<quint8> kinds;
};
