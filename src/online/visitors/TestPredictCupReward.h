#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <vector>

// A tool for balancing maps: logs the lowest and highest reward for the given bets, over all scores that a
// game can have. Add it to a screen to use it.
class TestPredictCupReward : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, condition, 0) // hands needed to win
    SCENE_VALUE(int, predictOnA, 0)
    SCENE_VALUE(int, predictOnB, 0)
    SCENE_VALUE(int, roomFee, 0)
    SCENE_VALUE(int, predictFee, 0)
    SCENE_VALUE(int, divide, 1)
    SCENE_VALUE(int, roomDivide, 1)

public:
    using SceneObject::SceneObject;

    std::vector<int> cupRewardList; // sorted
    Q_INVOKABLE void SetRewardTest();
};
