#pragma once

#include "core/records/RewardRecords.h"
#include "shop/gift/RewardTile.h"

// The gift of one day.
class DailyReward : public RewardTile {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, dailyId, 0)
    SCENE_VALUE(bool, wasClaim, false)
    SCENE_VALUE(bool, isLock, false)
    SCENE_VALUE(bool, readyToClaim, false)

public:
    using RewardTile::RewardTile;

    void Init(const DailyRewardItem &day);
    Q_INVOKABLE void OnClickItem();

private:
    DailyRewardItem item;
};
