#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class TournamentBadgeHelper;
struct PackInfo;

// A pack of coins, tickets, lucky cards or several things, with its price. The screen only has to draw it.
class PackCell : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(TournamentBadgeHelper, tournamentBadgeHelper)
    SCENE_VALUE(QString, kind, "") // an ItemType
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, amount, "") // where it is one thing
    SCENE_VALUE(QString, coins, "")  // where there are several
    SCENE_VALUE(QString, tickets, "")
    SCENE_VALUE(QString, luckyCards, "")
    SCENE_VALUE(QString, vipDays, "")
    SCENE_VALUE(QString, badgeDays, "")
    SCENE_VALUE(bool, newAvatar, false) // comes with it: there is one that he doesn't have
    SCENE_VALUE(bool, newBackCard, false)
    SCENE_VALUE(int, more, 0) // percent on top of what this price usually brings
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, before, "") // the price without the discount
    SCENE_VALUE(int, discount, 0)    // percent

public:
    using SceneObject::SceneObject;

    QString id;

    void Init(const PackInfo &pack);
    Q_INVOKABLE void Shop();
};
