#include "ScaleScrollerItem.h"

#include <cmath>

void ScaleScrollerItem::Enabled()
{
    scrollItems.clear();
    for (const auto &item : scroller->Children()) {
        if (item->ActiveSelf())
            scrollItems.push_back(item);
    }
}

void ScaleScrollerItem::LateUpdate()
{
    const int axis = scaleType == Horizontal ? 0 : 1;
    for (const auto &item : scrollItems) {
        const float away = (middleObj->ScenePosition() - item->ScenePosition())[axis];
        item->setScale(size * (1 - std::abs(away) / maxDistance));
    }
}

#include "moc_ScaleScrollerItem.cpp"
