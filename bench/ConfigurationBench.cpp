#include "core/config/AppConfig.h"
#include "core/config/Challenge.h"
#include "core/store/PlayerData.h"
#include "platform/services/Preferences.h"

#include <QTemporaryDir>
#include <benchmark/benchmark.h>

using namespace Qt::StringLiterals;

namespace {

// A typical answer of the server at the start: a megabyte of tables.
QString Configuration()
{
    QString steps;
    while (steps.size() < 800'000) { // escaping its quotes adds a quarter
        steps +=
            uR"({"name":"Shiraz_1","price":"250","rewards":[{"item":"coin","item_count":"500"}],)"
            uR"("win_conditions":[{"item":"name_fa","item_count":"شیراز"},{"item":"lvl","item_count":"12"}]},)"_s;
    }
    steps.chop(1);
    return ToDocument(AppConfig{ .game_data = uR"([{"name":"maps","steps":[%1]}])"_s.arg(steps) });
}

void ReadConfiguration(benchmark::State &state)
{
    const QString text = Configuration();
    for (auto _ : state)
        benchmark::DoNotOptimize(Challenge::ReadAll(FromDocument<AppConfig>(text).game_data));
    state.SetBytesProcessed(state.iterations() * text.toUtf8().size());
}

void WritePreference(benchmark::State &state)
{
    const QTemporaryDir folder;
    Preferences::Open(folder.filePath(u"preferences"_s));
    int value = 0;
    for (auto _ : state)
        PlayerData::Save(u"coin"_s, ++value);
    Preferences::Flush();
    Preferences::Open({});
}

}

BENCHMARK(ReadConfiguration)->Unit(benchmark::kMillisecond);
BENCHMARK(WritePreference)->Unit(benchmark::kMicrosecond)->Iterations(20000);
