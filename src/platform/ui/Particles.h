#pragma once

#include "Sprite.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <vector>

// A burst or stream of small pictures, drawn without a graphics card.
class Particles : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, source, "particles/spark")
    SCENE_VALUE(QColor, tint, Qt::white)
    SCENE_VALUE(int, burst, 0)      // given off at once when it starts
    SCENE_VALUE(float, rate, 20)    // a second; 0 is a burst alone
    SCENE_VALUE(float, duration, 0) // seconds; 0 goes on until stopped
    SCENE_VALUE(float, lifetime, 1) // of each, seconds
    SCENE_VALUE(float, speed, 120)  // units a second
    SCENE_VALUE(float, gravity, 0)  // units a second, each second, downwards
    SCENE_VALUE(float, spread, 360) // degrees around `direction`
    SCENE_VALUE(float, direction, 90)
    SCENE_VALUE(float, size, 24)
    SCENE_VALUE(float, breadth, 0)      // on which they begin; 0 is a point
    SCENE_OPTIONAL(SceneObject, target) // where all of them end
    SCENE_VALUE(bool, autoPlay, false)  // begins whenever it is shown
    SCENE_VALUE(bool, once, false)      // destroys itself after its last particle

public:
    explicit Particles(QQuickItem *parent = nullptr);

    void Play(); // goes on when it is already playing
    void Stop(); // gives off no more
    void Emit(int count);
    bool IsPlaying() const { return playing; }

protected:
    void Enabled() override;
    void Disabled() override;
    void Update(float seconds) override;
    QSGNode *updatePaintNode(QSGNode *node, UpdatePaintNodeData *) override;

private:
    struct Particle {
        QVector2D position, speed;
        float age;
    };
    struct Looks {
        QString source;
        QColor tint;
        float size = 0;
        bool operator==(const Looks &) const = default;
    };

    void Move(float seconds);

    std::vector<Particle> particles;
    Looks drawn;
    bool playing = false;
    bool played = false;
    float passed = 0;
    float owed = 0; // the part of a particle that is due
};
