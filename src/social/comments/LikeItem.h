#pragma once

#include "platform/ui/Button.h"

// A like or dislike that can be given and taken back, with the number of all who gave it.
class LikeItem : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, on, false) // the player's own
    SCENE_VALUE(QString, count, "")

public:
    using Button::Button;

    void Init(bool isOn, qint64 total);
};
