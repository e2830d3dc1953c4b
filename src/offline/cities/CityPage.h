#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class OfflineGameMode;
class SnapScrollHelper;

// The page with the cities' cards, side by side.
class CityPage : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_TEMPLATE(mapOffline) // a city's card
    SCENE_REF(SceneObject, offlineGameParent)
    SCENE_REF(SceneObject, mapComingSoon)        // the last card
    SCENE_REF(SceneObject, levelProgressTempObj) // shown for a city above the player's level
    SCENE_REF(SnapScrollHelper, carousel)

public:
    using SceneObject::SceneObject;

    RefList<OfflineGameMode> offlineGameMode;

    void ShowCities();
    void ShowMiddle(); // updates what depends on the city in the middle

protected:
    void Created() override;
};
