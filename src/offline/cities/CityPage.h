#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class OfflineGameMode;
class SnapScrollHelper;

// The cards of the cities, side by side.
class CityPage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(mapOffline) // the card of one
    SCENE_REF(SceneObject, offlineGameParent)
    SCENE_REF(SceneObject, mapComingSoon)        // the last card
    SCENE_REF(SceneObject, levelProgressTempObj) // beside a city above the player's level
    SCENE_REF(SnapScrollHelper, carousel)

public:
    using SceneObject::SceneObject;

    RefList<OfflineGameMode> offlineGameMode;

    void ShowCities();
    void ShowMiddle(); // what there is to see of the city there

protected:
    void Created() override;
};
