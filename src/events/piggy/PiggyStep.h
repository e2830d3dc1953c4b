#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A step of the piggy bank, which is reached with enough tickets.
class PiggyStep : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, tickets, 0)
    SCENE_VALUE(int, discount, 0) // percent
    SCENE_VALUE(bool, reached, false)
    SCENE_VALUE(bool, current, false) // the highest reached step, which can be bought

public:
    using SceneObject::SceneObject;
};
