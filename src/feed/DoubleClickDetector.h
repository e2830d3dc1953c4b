#pragma once

#include "platform/ui/Touchable.h"

// Detects two quick taps. Three count as two double taps.
class DoubleClickDetector : public Touchable {
    Q_OBJECT
    QML_ELEMENT

public:
    using Touchable::Touchable;
    static constexpr float doubleClickTimeThreshold = 0.3f;

signals:
    void doubleClicked(); // lower case, because QML needs it for a handler

protected:
    void Tapped(const TouchEvent &) override;

private:
    double _lastClickTime = -1;
};
