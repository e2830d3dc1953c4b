#include "core/store/PlayerData.h"
#include "platform/services/Preferences.h"
#include "player/ExposedData.h"

#include <benchmark/benchmark.h>

using namespace Qt::StringLiterals;

namespace {

// The data uploaded after each game: the complete save and the public profile.
void BuildUpload(benchmark::State &state)
{
    Preferences::Open({});
    for (int i = 0; i < 300; ++i)
        PlayerData::Save(u"setting_%1"_s.arg(i), u"a value of some length"_s);
    for (auto _ : state) {
        benchmark::DoNotOptimize(PlayerData::SaveData());
        benchmark::DoNotOptimize(ExposedData(12, false));
    }
}

}

BENCHMARK(BuildUpload)->Unit(benchmark::kMicrosecond);
