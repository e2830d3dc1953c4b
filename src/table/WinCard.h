#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A won trick, or the points of a hand. It can fly to the score.
class WinCard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, speed, 9)

public:
    using SceneObject::SceneObject;

    void GlideTo(QVector2D place, float angle, float size);
    void Rest();        // back to its place in the pile
    void SetRotation(); // tilts it slightly, like a real card

protected:
    void Update(float seconds) override;

private:
    QVector2D target;
    float rot = 0;
    float goal = 1; // target size
    bool isMove = false;
};
