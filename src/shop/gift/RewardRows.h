#pragma once

#include "look/Rows.h"

struct GiftPanelReward;

// Rewards side by side, the finest first. One tile a kind: of two of a kind, the later is shown.
class RewardRows : public Rows {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(tile) // a RewardTile

public:
    using Rows::Rows;

    void Show(const std::vector<GiftPanelReward> &rewards);
};
