#pragma once

#include "platform/ui/Button.h"

class BasePlayer;

// The way to today's birthdays from another feature's screen. It shows the first three, and is gone on days
// without any.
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
