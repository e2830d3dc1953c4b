#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// Shapes the Persian text that a screen gives its label: Label { text: "..."; ScrLableFaConvertor { } }
class ScrLableFaConvertor : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, lable)            // or the one it stands in
    SCENE_VALUE(int, wordsNumInRow, 0) // a line; 0 and 1 leave the text in one

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void ChekInputsOnChange(); // the same for a text that has come since, with 1 word by word

protected:
    void Started() override;
};
