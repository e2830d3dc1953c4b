#pragma once

#include "look/FetchedList.h"

#include <algorithm>

// A row of the player's achievements or cups.
class ProfileStrip : public FetchedList {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, number, 0)

public:
    using FetchedList::FetchedList;

    void ShowAchievements(const std::vector<int> &pairs); // types and levels in turn
    void ShowOwnAchievements();                           // including those that aren't reached yet
    void ShowCups(const std::vector<int> &ids);

    template <class Cell, class Item, class Fill>
    void ShowFrom(std::vector<Item> items, Fill fill, int first = 0)
    {
        number = int(items.size());
        Show<Cell>(std::move(items), fill);
        if (number > 0)
            list->JumpTo(std::clamp(first, 0, number - 1), VirtualList::Middle);
    }
};
