#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// An avatar, card back or card faces in a profile. On his own profile, the player can choose what he wears.
class ProfileClothing : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(bool, selected, false)
    SCENE_VALUE(bool, canRemove, false)
    SCENE_VALUE(int, rarity, 0)

public:
    using SceneObject::SceneObject;

    int id = -1;

    void SetData(ShopItemType newType, int newId);
    Q_INVOKABLE void OnClickSelect();
    Q_INVOKABLE void OnClickRemove(); // after a confirmation

private:
    ShopItemType type = ShopItemType::None;
};
