#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class TournamentBadgeHelper;
struct PackInfo;

// A pack of coins, tickets, lucky cards or several things, prepared for the screen.
class PackCell : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(TournamentBadgeHelper, tournamentBadgeHelper)
    SCENE_VALUE(QString, kind, "") // an ItemType
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, amount, "") // if it has one type of content
    SCENE_VALUE(QString, coins, "")  // if it has several
    SCENE_VALUE(QString, tickets, "")
    SCENE_VALUE(QString, luckyCards, "")
    SCENE_VALUE(QString, vipDays, "")
    SCENE_VALUE(QString, badgeDays, "")
    SCENE_VALUE(bool, newAvatar, false) // contains an avatar that the player doesn't own
    SCENE_VALUE(bool, newBackCard, false)
    SCENE_VALUE(int, more, 0) // percent on top of the usual amount for this price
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
