#pragma once

#include "platform/ui/Button.h"

// A button to like or dislike something, with the number of players who have done so.
class LikeItem : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, on, false) // by the player
    SCENE_VALUE(QString, count, "")

public:
    using Button::Button;

    void Init(bool isOn, qint64 total);
};
