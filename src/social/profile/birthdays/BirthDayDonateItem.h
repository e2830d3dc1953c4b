#pragma once

#include "platform/ui/Button.h"

// An amount to give. Disabled if the player doesn't have enough.
class BirthDayDonateItem : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, index, 0)
    SCENE_VALUE(int, amount, 0)
    SCENE_VALUE(bool, coins, false) // otherwise tickets
    SCENE_VALUE(bool, selected, false)

public:
    using Button::Button;

protected:
    void Pressing() override;
};
