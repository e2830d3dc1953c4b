#include "DoubleClickDetector.h"

#include "platform/GameTime.h"

void DoubleClickDetector::Tapped(const TouchEvent &)
{
    const double before = std::exchange(_lastClickTime, GameTime::Now());
    if (before >= 0 && _lastClickTime - before < doubleClickTimeThreshold)
        emit doubleClicked();
}

#include "moc_DoubleClickDetector.cpp"
