#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;
class Picture;
class Say;
struct GiftPanelReward;

// One reward, of whatever kind: its picture, its name, and how much of it.
class RewardTile : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, picture)
    SCENE_REF(Picture, second) // of a pair
    SCENE_REF(Say, name)
    SCENE_REF(Label, value)

public:
    using SceneObject::SceneObject;

    // False for what can't be shown, such as an id that is none: the tile is hidden then.
    bool Show(const GiftPanelReward &reward);

private:
    bool ShowPictures(const GiftPanelReward &reward);
};
