#pragma once

#include "core/records/RewardRecords.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

// A booster for sale: its multiplier, its duration and its price.
class TournamentBoosterHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, multiplierEn, "")
    SCENE_VALUE(QString, multiplierFa, "")
    SCENE_VALUE(QString, durationEn, "")
    SCENE_VALUE(QString, durationFa, "")
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")

public:
    using SceneObject::SceneObject;

    void Init(const TournamentBoosterInfo &boosterInfo);
    Q_INVOKABLE void Buy();
    static Words GetBoosterDurationInString(float hours);

private:
    TournamentBoosterInfo info;
};
