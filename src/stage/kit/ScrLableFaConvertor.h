#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;

// Shapes a label's Persian text from QML: Label { text: "..."; ScrLableFaConvertor { } }
class ScrLableFaConvertor : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Label, lable)            // by default, the parent
    SCENE_VALUE(int, wordsNumInRow, 0) // words per line; 0 and 1 keep a single line

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void ChekInputsOnChange(); // after the text has changed

protected:
    void Started() override;
};
