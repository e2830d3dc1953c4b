#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class SortCardRotation;
class WinCard;
struct HokmSeat;

// One seat on the screen. Its player and cards are in the table's HokmSeat.
class Player : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, index, 0)
    SCENE_REF(SortCardRotation, hand)
    SCENE_REF(SceneObject, thrown)     // the place of its played card
    SCENE_REF(SceneObject, drawPlace)  // for cards when the hakem is drawn
    SCENE_LIST(WinCard, winCardPlaces) // one for each trick that its team can win
    SCENE_REF(SceneObject, winCardPlacesParent)
    SCENE_OPTIONAL(SceneObject, kingImage)
    SCENE_REF(BasePlayer, basePlayer)

public:
    using SceneObject::SceneObject;

    HokmSeat &Seat() const;
};
