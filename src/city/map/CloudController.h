#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <QRectF>

// Drifting clouds. One that leaves the sky returns at the other end.
class CloudController : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QStringList, pictures, QStringList())
    SCENE_VALUE(int, maxCloudCount, 20)
    SCENE_VALUE(QRectF, spawnArea, QRectF(-10, 0, 20, 5))
    SCENE_VALUE(QVector2D, speedRange, QVector2D(0.1f, 0.5f)) // units per second

public:
    using SceneObject::SceneObject;
    static constexpr float minScale = 0.5f, maxScale = 1.5f;
    static constexpr QVector2D direction{ 1, 0 };

    float intensity = 0.5f; // share of maxCloudCount

    void RefreshClouds(); // adds or removes clouds after a change of `intensity`

protected:
    void Started() override { RefreshClouds(); }
    void Update(float seconds) override;

private:
    struct Cloud {
        Ref<SceneObject> object;
        float speed;
    };
    void AddCloud();

    std::vector<Cloud> clouds;
};
