#pragma once

#include "ChallengeWinners.h"
#include "platform/ui/VirtualList.h"

// The participants or the winners of a raffle. The list loads more pages while it is scrolled.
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
    // Appends players who aren't in the list yet, and keeps the scroll position.
    void AddData(const std::vector<ChallengeParticipant> &players);
    void SetEmpty() { LoadLastData({}); }

private:
    int CellCount(const VirtualList &) override { return int(data.size()); }
    float CellSize(const VirtualList &, int) override { return rowSize; }
    Ref<SceneObject> Cell(VirtualList &cells, int index) override;
};
