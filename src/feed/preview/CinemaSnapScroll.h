#pragma once

#include "stage/kit/SnapScrollHelper.h"

// The feed's carousel. It also advances by itself, in a fixed order, wherever the player has dragged it.
class CinemaSnapScroll : public SnapScrollHelper {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, shown, 0) // index of the card in the middle

public:
    using SnapScrollHelper::SnapScrollHelper;
    static constexpr float autoSnapWait = 3;

protected:
    void Created() override;
    void Enabled() override;

private:
    Task Advance();

    TaskHandle advancing;
};
