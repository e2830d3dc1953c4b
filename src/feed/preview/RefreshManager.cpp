#include "RefreshManager.h"

#include "feed/CinemaManager.h"
#include "platform/ui/ScrollView.h"

#include <algorithm>

void RefreshManager::Created()
{
    constexpr float Enough = 0.9f;
    On(scrollRect, &ScrollView::Scrolled,
       [this](QVector2D) { pulled = std::clamp(float(scrollRect->content->y()) / maxValue, 0.0f, 1.0f); });
    On(scrollRect, &ScrollView::DragEnds, [this] {
        if (pulled >= Enough)
            CinemaManager::Instance->Refresh(true);
    });
}

#include "moc_RefreshManager.cpp"
