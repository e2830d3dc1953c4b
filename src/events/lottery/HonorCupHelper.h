#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Picture;

// A cup of honour. Touched, it says what it is for.
class HonorCupHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, cupImage)
    SCENE_VALUE(int, chances, 0) // to win it; 0 isn't shown

public:
    using SceneObject::SceneObject;

    void Init(int cupId);
    Q_INVOKABLE void OnClickThisHonorCup();

private:
    Words description;
};
