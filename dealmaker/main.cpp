// Creates the collection of prepared deals, and prints how difficult the cities are with it:
//   dealmaker make [deals] > assets/config/deals.txt
//   dealmaker shares [games]
// Computer players play on all seats, including the player's.

#include "hokm/ai/ComputerHand.h"
#include "hokm/deals/PreparedDeals.h"
#include "platform/Random.h"

#include <QFile>

#include <cstdio>
#include <nlohmann/json.hpp>

namespace {

using Json = nlohmann::json;

QByteArray Read(const char *name)
{
    QFile file(QStringLiteral(TAVIREL_CONFIG "/") + QLatin1String(name));
    if (!file.open(QIODevice::ReadOnly))
        throw std::runtime_error(std::string(name) + " can't be read");
    return file.readAll();
}

KnownDeal Prepared(int number)
{
    return KnownDeal(HandsOf(PreparedDeals::ExchangeSuits(PreparedDeals::Deck(number)), HokmTable(), 0));
}

// The number of hands won by team A, with each seat as hakem in turn.
double ShareOfA(int number, int hands)
{
    HokmTable table;
    int won = 0;
    for (int hand = 0; hand < hands; ++hand) {
        table.hakemNum = hand % 4;
        KnownDeal deal = Prepared(number);
        PlayComputerHand(table, deal);
        won += table.ScoreHand().team == u"A";
    }
    return double(won) / hands;
}

void Make(int deals)
{
    Random::Seed(1);
    for (int number = 0; number < deals; ++number) {
        const double share = ShareOfA(number, 32);
        const int kind = share >= 0.75 ? 3 : share <= 0.25 ? 1 : share >= 0.4 && share <= 0.6 ? 2 : 0;
        std::printf("%d%s", kind, number % 100 == 99 ? "\n" : "");
    }
}

struct City {
    std::string name;
    int level, winCondition;
    DealBias bias;
    std::vector<int> includeChances;
};

std::vector<City> Cities()
{
    std::vector<City> cities;
    const Json maps = Json::parse(Read("features/maps.json"));
    for (const Json &step : maps.at("game_data").at(0).at("steps")) {
        std::map<std::string, std::string> values;
        for (const Json &each : step.at("win_conditions"))
            values[each.at("item")] = each.at("item_count");
        const auto number = [&](const char *name) { return std::stoi(values.at(name)); };
        City city{ values.at("name_en"),
                   number("lvlUnlock"),
                   number("winCondition"),
                   { number("randomDef"), number("randomAi"), number("chanceToDef") },
                   {} };
        for (const QString &chance : QString::fromStdString(values.at("include_chances")).split(u'-'))
            city.includeChances.push_back(chance.toInt());
        cities.push_back(city);
    }
    return cities;
}

bool WinsGame(const City &city, const PreparedDeals *prepared, bool isHakem)
{
    HokmTable table;
    table.winGameConditionNum = city.winCondition;
    table.hakemNum = isHakem ? 0 : Random::Int(0, 4);
    int noLuck = 0;
    while (!table.GameIsOver()) {
        if (prepared) {
            KnownDeal deal = Prepared(prepared->Choose(city.includeChances).value());
            PlayComputerHand(table, deal);
        } else {
            BiasedDeal deal(city.bias, noLuck);
            PlayComputerHand(table, deal);
        }
        table.ScoreHand();
    }
    return table.mainScoreA >= city.winCondition;
}

double Share(const City &city, int games, const PreparedDeals *prepared, bool isHakem)
{
    int won = 0;
    for (int game = 0; game < games; ++game)
        won += WinsGame(city, prepared, isHakem);
    return 100.0 * won / games;
}

void ShowShares(int games)
{
    Random::Seed(1);
    const PreparedDeals prepared(Read("deals.txt"));
    std::puts("Games won in %     new players      others\n"
              "city        level  plain  lucky   plain  lucky");
    for (const City &city : Cities()) {
        const double lucky = Share(city, games, &prepared, true);
        std::printf("%-12s %4d  %5.1f  %5.1f   %5.1f  %5.1f\n", city.name.c_str(), city.level,
                    Share(city, games, &prepared, false), lucky, Share(city, games, nullptr, false), lucky);
    }
}

}

int main(int argc, char **argv)
{
    const std::string task = argc > 1 ? argv[1] : "";
    const int count = argc > 2 ? std::stoi(argv[2]) : 0;
    if (task == "make")
        Make(count ? count : 8000);
    else if (task == "shares")
        ShowShares(count ? count : 4000);
    else
        return std::puts("dealmaker make [deals] | shares [games]"), 1;
}
