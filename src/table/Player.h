#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class SortCardRotation;
class WinCard;
struct HokmSeat;

// What the screen shows of one seat. Who sits there and what he holds is in the table's HokmSeat.
class Player : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, index, 0)
    SCENE_REF(SortCardRotation, hand)
    SCENE_REF(SceneObject, thrown)     // where its played cards come to lie
    SCENE_REF(SceneObject, drawPlace)  // where its cards of the hakem draw lie
    SCENE_LIST(WinCard, winCardPlaces) // one for each trick that its team can win
    SCENE_REF(SceneObject, winCardPlacesParent)
    SCENE_OPTIONAL(SceneObject, kingImage)
    SCENE_REF(BasePlayer, basePlayer)

public:
    using SceneObject::SceneObject;

    HokmSeat &Seat() const;
};
