#pragma once

#include "core/records/ModelTypes.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// An avatar, a card back or a set of card faces in the shop, prepared for the screen.
class ClothingCell : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, kind, "") // a ShopItemType
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, price, "")
    SCENE_VALUE(QString, currency, "coin")
    SCENE_VALUE(bool, owned, false)
    SCENE_VALUE(bool, worn, false)
    SCENE_VALUE(bool, isNew, false)
    SCENE_VALUE(bool, isVip, false)
    SCENE_VALUE(int, rarity, 0)       // a Rarity
    SCENE_VALUE(QString, adverts, "") // "1 / 3": ads that were watched, and that are needed

public:
    using SceneObject::SceneObject;

    int id = -1;

    void Init(const std::pair<ShopItemType, int> &item);
    Q_INVOKABLE void Choose(); // wears it, or buys it

private:
    ShopItemType type = ShopItemType::None;
};
