#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A portrait, a card back or card faces that the shown player owns. On his own profile the player puts them
// on here.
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
    Q_INVOKABLE void OnClickRemove(); // asks before

private:
    ShopItemType type = ShopItemType::None;
};
