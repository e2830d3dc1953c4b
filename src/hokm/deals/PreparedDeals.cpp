#include "PreparedDeals.h"

#include "hokm/cards/PlayingCard.h"
#include "platform/Random.h"

#include <algorithm>
#include <array>
#include <functional>
#include <numeric>
#include <random>

namespace {

constexpr size_t MaxDeals = 100000;

}

PreparedDeals::PreparedDeals(const QByteArray &text)
{
    for (const char digit : text) {
        if (digit >= '0' && digit <= '9' && kinds.size() < MaxDeals)
            kinds.push_back(quint8(digit - '0'));
    }
}

std::vector<int> PreparedDeals::Deck(int number)
{
    std::vector<int> deck(DeckSize);
    std::iota(deck.begin(), deck.end(), 0);
    std::mt19937 source{ quint32(number) };
    for (size_t left = deck.size(); left > 1; --left)
        std::swap(deck[left - 1], deck[source() % left]);
    return deck;
}

std::optional<int> PreparedDeals::Choose(const std::vector<int> &includeChances) const
{
    const auto draw = [this](auto allows) -> std::optional<int> {
        const auto weight = [&](int kind) { return allows(kind) ? kind : 0; };
        const int sum = std::transform_reduce(kinds.begin(), kinds.end(), 0, std::plus(), weight);
        int left = Random::Int(0, sum);
        for (int number = 0; number < Count(); ++number) {
            if ((left -= weight(Kind(number))) < 0)
                return number;
        }
        return {};
    };
    const auto chosen = draw([&](int kind) { return std::ranges::count(includeChances, kind) > 0; });
    return chosen ? chosen : draw([](int) { return true; });
}

std::vector<int> PreparedDeals::ExchangeSuits(std::vector<int> deck)
{
    std::array suits{ 0, 1, 2, 3 };
    Random::Shuffle(suits);
    for (int &card : deck)
        card = suits.at(card / 13) * 13 + card % 13;
    return deck;
}
