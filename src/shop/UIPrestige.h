#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

struct BorderInfo;

// The price of a border in tickets or coins, and its discount.
class UIPrestige : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(bool, isTicket, false)
    SCENE_VALUE(QString, currentPrice, "")
    SCENE_VALUE(QString, realPrice, "") // empty without a discount
    SCENE_VALUE(int, discount, 0)       // percent

public:
    using SceneObject::SceneObject;

    void Init(const BorderInfo &borderInfo, bool inTickets);
};
