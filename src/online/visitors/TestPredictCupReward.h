#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <vector>

// For whoever tunes the maps: what a table takes in and pays out with so many bets on each team, over all
// scores that a game can have. Put it into a screen, and read the log.
class TestPredictCupReward : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, condition, 0) // hands that win
    SCENE_VALUE(int, predictOnA, 0)
    SCENE_VALUE(int, predictOnB, 0)
    SCENE_VALUE(int, roomFee, 0)
    SCENE_VALUE(int, predictFee, 0)
    SCENE_VALUE(int, divide, 1)
    SCENE_VALUE(int, roomDivide, 1)

public:
    using SceneObject::SceneObject;

    std::vector<int> cupRewardList; // the lowest first
    Q_INVOKABLE void SetRewardTest();
};
