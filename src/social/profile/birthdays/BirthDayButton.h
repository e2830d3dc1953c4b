#pragma once

#include "platform/ui/Button.h"

class BasePlayer;

// Opens today's birthdays, and shows the first three players. Hidden if there are none.
class BirthDayButton : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(BasePlayer, players)
    SCENE_VALUE(int, number, 0)

public:
    using Button::Button;

protected:
    void Created() override;
    void Pressing() override;
};
