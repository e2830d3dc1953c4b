#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class RewardRows;
struct NewbiePackage;

// A pack of the offer for new players: its contents and its price.
class NewbieOfferPack : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RewardRows, things)
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, before, "")
    SCENE_VALUE(int, discount, 0) // percent

public:
    using SceneObject::SceneObject;

    void Init(const NewbiePackage &package);
    Q_INVOKABLE void BuyPack();

private:
    QString id;
};
