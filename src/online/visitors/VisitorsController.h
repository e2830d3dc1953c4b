#pragma once

#include "hokm/rooms/RoomOnlinePlayer.h"
#include "platform/ui/VirtualList.h"

class VisitorsCellView;

// A list of spectators. Only visible cells are created.
class VisitorsController : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(VirtualList, list)
    SCENE_TEMPLATE(cell)

public:
    using SceneObject::SceneObject;

    void LoadData(const std::vector<RoomOnlinePlayer> &visitors); // the caller reloads the list
    void SetEmpty(bool canReloadData);
    const std::vector<RoomOnlinePlayer> &GetData() const { return data; }
    void Reload(VirtualList::Place place = VirtualList::Kept) { list->Reload(place); }
    Ref<VisitorsCellView> CellOf(const QString &playerId) const; // null if he is out of sight

private:
    int CellCount(const VirtualList &) override { return int(data.size()); }
    float CellSize(const VirtualList &, int) override { return 140; }
    Ref<SceneObject> Cell(VirtualList &cells, int index) override;

    std::vector<RoomOnlinePlayer> data;
    bool isSource = false;
};
