#include "TournamentBadgeHelper.h"

#include "look/Say.h"
#include "platform/Unbuilt.h"

using namespace Qt::StringLiterals;

void TournamentBadgeHelper::Init(TournamentBadgeType tournamentBadgeType, int score)
{
    UNBUILT("TournamentManager::isTournamentRunning");
    constexpr bool running = false;
    SetActive(running && score > 0 && tournamentBadgeType != TournamentBadgeType::None);
    if (!ActiveSelf())
        return;
    if (tournamentBadgeType == TournamentBadgeType::FreeTable)
        text->SetWords({ u"Score of Cash Prize"_s, u"امتیاز دلخواه جایزه نقدی"_s });
    else
        text->SetWords({ u"%1 Score of Cash Prize"_s.arg(score), u"%1 امتیاز جایزه نقدی"_s.arg(score) });
}

#include "moc_TournamentBadgeHelper.cpp"
