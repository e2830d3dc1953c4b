#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// One step of the piggy bank: so many tickets have to be in it.
class PiggyStep : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, tickets, 0)
    SCENE_VALUE(int, discount, 0) // percent
    SCENE_VALUE(bool, reached, false)
    SCENE_VALUE(bool, current, false) // the highest that is reached: it is for sale

public:
    using SceneObject::SceneObject;
};
