#pragma once

#include "CityRecords.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"
#include "player/BasePlayer.h"

class Label;
class Picture;

// Copies of a souvenir in the bag. The owner places one with a tap.
class CityItemHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, image)
    SCENE_VALUE(int, count, 0)

public:
    using Button::Button;

    void Setup(const CitySouvenirData &data, bool isForVisitor);
};

// A visitor in the list of the latest ones.
class CityVisitorCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(BasePlayer, player)

public:
    using SceneObject::SceneObject;

    void SetData(const client_data &client);
};
