#pragma once

#include "platform/ui/VirtualList.h"

// Rows that come from a server. While they are fetched, when there are none, and when they couldn't be had,
// the screen shows a notice in their place; what has come once stays in sight while it is fetched anew.
class FetchedList : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(VirtualList, list)
    SCENE_TEMPLATE(row)
    SCENE_VALUE(float, rowSize, 116) // along the way it scrolls

public:
    enum Phase { Fetching, Filled, Empty, Failed };
    Q_ENUM(Phase)
    SCENE_VALUE(Phase, phase, Fetching)

    using SceneObject::SceneObject;

    // One row for each item:
    //     friends->Show<FriendRow>(answer, [](FriendRow &row, const Friend &each) { row.Init(each); });
    // From their beginning, or where the player reads.
    template <class Row, class Item, class Fill>
    void Show(std::vector<Item> items, Fill fill, VirtualList::Place place = VirtualList::Begin)
    {
        const int number = int(items.size());
        ShowRows(
            number,
            [items = std::move(items), fill](SceneObject &row, int index) {
                fill(dynamic_cast<Row &>(row), items.at(index));
            },
            place);
    }
    std::function<float(int index)> sizeOf; // for rows of different sizes, in place of rowSize
    void Clear();                           // before other rows are fetched
    void ShowFailure();
    Q_INVOKABLE void Retry(); // of the player, who sees the failure

signals:
    void retryAsked(); // whoever shows a failure hears this

private:
    void ShowRows(int number, std::function<void(SceneObject &row, int index)> newFill,
                  VirtualList::Place place);
    int CellCount(const VirtualList &) override { return count; }
    float CellSize(const VirtualList &, int index) override { return sizeOf ? sizeOf(index) : rowSize; }
    Ref<SceneObject> Cell(VirtualList &list, int index) override;

    int count = 0;
    std::function<void(SceneObject &row, int index)> fill;
};
