#pragma once

#include "stage/kit/SnapScrollHelper.h"

// The feed's carousel, which also goes on by itself. That follows its own count: where the player has pulled
// it doesn't matter.
class CinemaSnapScroll : public SnapScrollHelper {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, shown, 0) // the card in the middle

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
