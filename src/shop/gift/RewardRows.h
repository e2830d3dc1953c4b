#pragma once

#include "look/Rows.h"

struct GiftPanelReward;

// A row of rewards, items first. Each type is shown once: a later reward replaces an earlier one of its type.
class RewardRows : public Rows {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(tile) // a RewardTile

public:
    using Rows::Rows;

    void Show(const std::vector<GiftPanelReward> &rewards);
};
