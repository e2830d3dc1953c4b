#pragma once

#include "platform/ui/Touchable.h"

// Hears two taps that follow each other quickly. Three are heard twice.
class DoubleClickDetector : public Touchable {
    Q_OBJECT
    QML_ELEMENT

public:
    using Touchable::Touchable;
    static constexpr float doubleClickTimeThreshold = 0.3f;

signals:
    void doubleClicked(); // for screens: they find only a small letter

protected:
    void Tapped(const TouchEvent &) override;

private:
    double _lastClickTime = -1;
};
