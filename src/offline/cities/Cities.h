#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;
struct OfflineGameModeInfo;

// The cities to play in, side by side.
class Cities : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(mapOffline) // the card of one
    SCENE_REF(SceneObject, offlineGameParent)
    SCENE_REF(SceneObject, levelProgressTempObj) // beside a city above the player's level
    SCENE_REF(SceneObject, enterMapPopup)        // asks before a game without coins to win
    SCENE_REF(Label, lucky)                      // how many lucky cards the player has
    SCENE_REF(SceneObject, luckyShine)           // the next game uses one

public:
    static inline Ref<Cities> instance;
    using SceneObject::SceneObject;

    void SetOfflineGameMode(); // a card for each that can be played
    void ShowUnlockedMap(const OfflineGameModeInfo &map);

protected:
    void Created() override { instance = this; }
};
