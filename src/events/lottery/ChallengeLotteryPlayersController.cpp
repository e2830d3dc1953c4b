#include "ChallengeLotteryPlayersController.h"

#include "ChallengeLotteryPlayerHelper.h"
#include "core/util/EnumerableUtil.h"

void ChallengeLotteryPlayersController::LoadLastData(std::vector<ChallengeParticipant> players)
{
    data = std::move(players);
    list->SetSource(this);
}

void ChallengeLotteryPlayersController::AddData(const std::vector<ChallengeParticipant> &players)
{
    for (const ChallengeParticipant &each : players) {
        if (!EnumerableUtil::First(data, &ChallengeParticipant::ClientID, each.ClientID))
            data.push_back(each);
    }
    list->Reload(VirtualList::Kept);
}

Ref<SceneObject> ChallengeLotteryPlayersController::Cell(VirtualList &cells, int index)
{
    const auto cell = cells.Reuse<ChallengeLotteryPlayerHelper>(row);
    cell->Init(data.at(index), false);
    return cell;
}

#include "moc_ChallengeLotteryPlayersController.cpp"
