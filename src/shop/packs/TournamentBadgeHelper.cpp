#include "TournamentBadgeHelper.h"

#include "events/tournaments/TournamentManager.h"
#include "events/tournaments/TournamentUIHelper.h"
#include "look/Say.h"
#include "platform/ui/Picture.h"

using namespace Qt::StringLiterals;

void TournamentBadgeHelper::Created()
{
    if (TournamentManager::instance)
        On(TournamentManager::instance, &TournamentManager::RunningChanged, [this] { Show(); });
}

void TournamentBadgeHelper::Init(TournamentBadgeType tournamentBadgeType, int score)
{
    type = tournamentBadgeType;
    points = score;
    Show();
}

void TournamentBadgeHelper::Show()
{
    SetActive(TournamentManager::isTournamentRunning() && points > 0 && type != TournamentBadgeType::None);
    if (!ActiveSelf())
        return;
    tournamentIconImg->SetSprite(TournamentUIHelper::instance->tournamentBadgeIcon->GetSprite());
    if (type == TournamentBadgeType::FreeTable)
        text->SetWords({ u"Score of Cash Prize"_s, u"امتیاز دلخواه جایزه نقدی"_s });
    else
        text->SetWords({ u"%1 Score of Cash Prize"_s.arg(points), u"%1 امتیاز جایزه نقدی"_s.arg(points) });
}

#include "moc_TournamentBadgeHelper.cpp"
