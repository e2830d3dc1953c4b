#include "StartStep.h"

#include "platform/Guarded.h"

#include <map>

namespace {

std::multimap<StartAt, std::function<void()>> &Steps()
{
    static std::multimap<StartAt, std::function<void()>> steps;
    return steps;
}

}

StartStep::StartStep(StartAt at, std::function<void()> run)
{
    Steps().emplace(at, std::move(run));
}

void StartStep::RunAll()
{
    for (const auto &[at, run] : Steps())
        Guarded(qPrintable("The start of " + NameOf(at)), run);
}
