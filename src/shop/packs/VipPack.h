#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

struct VipInfo;

// A subscription for sale.
class VipPack : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isPlus, false)
    SCENE_VALUE(int, days, 0)
    SCENE_VALUE(int, coins, 0) // the bonus in percent
    SCENE_VALUE(int, experience, 0)
    SCENE_VALUE(int, cups, 0)
    SCENE_VALUE(QString, aboutEn, "")
    SCENE_VALUE(QString, aboutFa, "")
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(int, daysLeft, 0)       // of the player's subscription
    SCENE_VALUE(bool, isCovered, false) // by the better one, which the player has

public:
    using SceneObject::SceneObject;

    void Init(const VipInfo &info);
    Q_INVOKABLE void Buy();

private:
    QString id;
};
