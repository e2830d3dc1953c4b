#pragma once

#include "ChallengeWinners.h"
#include "platform/ui/VirtualList.h"

// Who takes part in a raffle, or has won it: a long list that grows page by page.
class ChallengeLotteryPlayersController : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(VirtualList, list)
    SCENE_TEMPLATE(row) // a ChallengeLotteryPlayerHelper
    SCENE_VALUE(float, rowSize, 116)

public:
    using SceneObject::SceneObject;

    std::vector<ChallengeParticipant> data;

    void LoadLastData(std::vector<ChallengeParticipant> players); // the first page
    // Those who aren't there yet. The view stays where the reader was.
    void AddData(const std::vector<ChallengeParticipant> &players);
    void SetEmpty() { LoadLastData({}); }

private:
    int CellCount(const VirtualList &) override { return int(data.size()); }
    float CellSize(const VirtualList &, int) override { return rowSize; }
    Ref<SceneObject> Cell(VirtualList &cells, int index) override;
};
