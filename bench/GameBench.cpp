#include "TestProgram.h"

#include "offline/OfflineRoomManager.h"
#include "platform/Random.h"
#include "platform/Scenes.h"
#include "shell/main/GameManager.h"
#include "shell/main/UIManager.h"
#include "stage/LazyScreen.h"
#include "table/HokmGameManger.h"

#include <benchmark/benchmark.h>

namespace {

// A game of four computer players on the full table, from the city's card to the result.
void WholeGame(benchmark::State &state)
{
    Random::Seed(1);
    Scenes::Load("MainGame");
    TestProgram::Step(2);
    const auto game = HokmGameManger::Instance;
    for (auto _ : state) {
        GameManager::instance->Coin = 100000;
        GameManager::instance->StartNewGAme(int(state.range(0)));
        int frames = 0;
        for (; !UIManager::instance->wonPanel->ActiveSelf() && !UIManager::instance->lostPanel->ActiveSelf();
             ++frames) {
            game->seats[0].isBot = true;
            TestProgram::Step();
        }
        state.counters["frames"] = frames;
        state.counters["hands"] = game->mainScoreA + game->mainScoreB;
        game->EndGame(false);
        UIManager::instance->wonPanel->SetActive(false);
        UIManager::instance->lostPanel->SetActive(false);
    }
}

void SaveAPlay(benchmark::State &state)
{
    OfflineRoomRoundData round{ .ShuffledCards = std::vector<OfflineShuffleCardData>(4) };
    for (int card = 0; card < DeckSize; ++card) {
        round.ShuffledCards[card % 4].CardsIndexes.push_back(card);
        round.PlayCards.push_back({ .CardIndex = card, .PlayerIndex = card % 4 });
    }
    for (auto _ : state) {
        OfflineRoomManager::SetRoomRoundData(round);
        OfflineRoomManager::AddPlay(0, 1);
    }
}

BENCHMARK(WholeGame)->Unit(benchmark::kMillisecond)->Arg(0)->Arg(6)->Iterations(3);
BENCHMARK(SaveAPlay)->Unit(benchmark::kMicrosecond);

}
