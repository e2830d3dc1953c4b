#include "VisitorsController.h"

#include "VisitorsCellView.h"

#include <algorithm>

using namespace Qt::StringLiterals;

void VisitorsController::LoadData(const std::vector<RoomOnlinePlayer> &visitors)
{
    data = visitors;
    if (!std::exchange(isSource, true))
        list->SetSource(this);
}

void VisitorsController::SetEmpty(bool canReloadData)
{
    data.clear();
    if (canReloadData)
        Reload(VirtualList::Begin);
}

Ref<SceneObject> VisitorsController::Cell(VirtualList &cells, int index)
{
    const auto made = cells.Reuse<VisitorsCellView>(cell);
    made->setObjectName(u"Cell %1"_s.arg(index));
    made->SetData(data.at(index));
    return made;
}

Ref<VisitorsCellView> VisitorsController::CellOf(const QString &playerId) const
{
    const auto found = std::ranges::find(data, playerId, &RoomOnlinePlayer::PlayerId);
    return found == data.end()
               ? nullptr
               : qobject_cast<VisitorsCellView *>(list->LiveCell(int(found - data.begin())).OrNull());
}

#include "moc_VisitorsController.cpp"
