#pragma once

#include "platform/ui/VirtualList.h"

// A list from a server. While it is loading, if it is empty, and after an error, a notice is shown instead.
// While it is reloaded, the old rows stay visible.
class FetchedList : public SceneObject, VirtualList::Source {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(VirtualList, list)
    SCENE_TEMPLATE(row)
    SCENE_VALUE(float, rowSize, 116) // along the scrolling direction

public:
    enum Phase { Fetching, Filled, Empty, Failed };
    Q_ENUM(Phase)
    SCENE_VALUE(Phase, phase, Fetching)

    using SceneObject::SceneObject;

    // Shows a row for each item:
    //     friends->Show<FriendRow>(answer, [](FriendRow &row, const Friend &each) { row.Init(each); });
    // The list starts at its beginning, or keeps its position.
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
    std::function<float(int index)> sizeOf; // replaces rowSize if rows have different sizes
    void Clear();                           // before other rows are loaded
    void ShowFailure();
    Q_INVOKABLE void Retry(); // called when the player taps on an error

signals:
    void retryAsked(); // handled by the code that called ShowFailure

private:
    void ShowRows(int number, std::function<void(SceneObject &row, int index)> newFill,
                  VirtualList::Place place);
    int CellCount(const VirtualList &) override { return count; }
    float CellSize(const VirtualList &, int index) override { return sizeOf ? sizeOf(index) : rowSize; }
    Ref<SceneObject> Cell(VirtualList &list, int index) override;

    int count = 0;
    std::function<void(SceneObject &row, int index)> fill;
};
