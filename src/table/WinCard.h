#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// One card of a pile of won tricks.
class WinCard : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(float, speed, 9)

public:
    using SceneObject::SceneObject;

    void GlideTo(QVector2D place, float angle, float size);
    void Rest();        // where it belongs
    void SetRotation(); // a slight tilt, as cards lie

protected:
    void Update(float seconds) override;

private:
    QVector2D target;
    float rot = 0;
    float goal = 1; // its size
    bool isMove = false;
};
