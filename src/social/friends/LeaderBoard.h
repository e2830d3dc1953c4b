#pragma once

#include "core/config/AppSetting.h"

class LeaderBoard {
public:
    static constexpr AppSetting<int> LeaderboardLevel{ "lb_level", 5 }; // from which scores count
};
