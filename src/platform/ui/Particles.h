#pragma once

#include "Sprite.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <vector>

// A burst or stream of small images, which needs no graphics card.
class Particles : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, source, "particles/spark")
    SCENE_VALUE(QColor, tint, Qt::white)
    SCENE_VALUE(int, burst, 0)      // particles at the start
    SCENE_VALUE(float, rate, 20)    // particles per second; 0 for a burst only
    SCENE_VALUE(float, duration, 0) // seconds; 0 means until it is stopped
    SCENE_VALUE(float, lifetime, 1) // of a particle, in seconds
    SCENE_VALUE(float, speed, 120)  // units per second
    SCENE_VALUE(float, gravity, 0)  // downwards, in units per second²
    SCENE_VALUE(float, spread, 360) // degrees around `direction`
    SCENE_VALUE(float, direction, 90)
    SCENE_VALUE(float, size, 24)
    SCENE_VALUE(float, breadth, 0)      // width of the line on which they start; 0 for a point
    SCENE_OPTIONAL(SceneObject, target) // where all of them end
    SCENE_VALUE(bool, autoPlay, false)  // starts whenever it is shown
    SCENE_VALUE(bool, once, false)      // destroyed after its last particle

public:
    explicit Particles(QQuickItem *parent = nullptr);

    void Play(); // does nothing if it is already playing
    void Stop(); // existing particles continue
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
    float owed = 0; // fraction of the next particle
};
