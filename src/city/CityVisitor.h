#pragma once

#include "CityRecords.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"

class Label;
class Picture;

// Copies of a souvenir that have no place in the city yet. Its owner lays one out with a touch.
class CityItemHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, image)
    SCENE_VALUE(int, count, 0)

public:
    using Button::Button;

    void Setup(const CitySouvenirData &data, bool isForVisitor);
};

// Somebody who was here.
class CityVisitorCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, player)

public:
    using SceneObject::SceneObject;

    void SetData(const client_data &client);
};
