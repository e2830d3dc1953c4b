#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Button;
class CityTileController;

// The buttons below a souvenir that its owner has tapped: remove, mirror, and change its size.
class CityOptionsPanelHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Button, btnScale)
    SCENE_VALUE(QString, currentScaleText, "")

public:
    using SceneObject::SceneObject;

    void SetupPanel(const Ref<CityTileController> &tile);
    Q_INVOKABLE void Remove();
    Q_INVOKABLE void Mirror();
    Q_INVOKABLE void Scale();

protected:
    void LateUpdate() override;

private:
    Ref<CityTileController> currentTile;
};
