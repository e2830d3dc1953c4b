#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Label;
struct BorderInfo;

// The price of a border, and what it is reduced from.
class UIPrestige : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, buy)
    SCENE_REF(SceneObject, ticketImageObj)
    SCENE_REF(SceneObject, coinImageObj)
    SCENE_REF(Label, currentPriceText)
    SCENE_REF(Label, realPriceText)
    SCENE_REF(SceneObject, realPriceIcon)
    SCENE_REF(Label, discountText)
    SCENE_REF(SceneObject, discountIcon)

public:
    using SceneObject::SceneObject;

    void Init(const BorderInfo &borderInfo, bool isTicket);
    void CheckDiscount(const BorderInfo &borderInfo, bool isTicket);
};
