#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class TournamentBadgeHelper;
class UIPrestige;

// A legendary border: for sale, as a mere picture among presents, or in a player's list of those he has.
class LegendaryBorderItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(TournamentBadgeHelper, tournamentBadgeHelper)
    SCENE_OPTIONAL(UIPrestige, inTickets) // they are gone where it isn't sold so
    SCENE_OPTIONAL(UIPrestige, inCoins)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(int, itemCount, 0) // how many are left, once they are few
    SCENE_VALUE(bool, soldOut, false)
    SCENE_VALUE(bool, bought, false)
    SCENE_VALUE(bool, selected, false)
    SCENE_VALUE(bool, newItem, false)
    SCENE_VALUE(int, vipDays, 0) // that come with it
    SCENE_VALUE(int, badgeDays, 0)
    SCENE_VALUE(int, minLevel, 0) // where the player is below it

public:
    using SceneObject::SceneObject;

    int borderIndex = -1;
    std::function<void(int index)> OnClick; // in a profile

    void Init(int index);
    void InitBorder(int index);
    // -1 is the border of the player's level.
    void InitForProfile(int index, int clientLevel, bool isLocalPlayer);
    void ToggleTournamentPointUI(bool state);

    Q_INVOKABLE void LookAt(); // before it is bought
    Q_INVOKABLE void SelectItemWithTicket();
    Q_INVOKABLE void SelectItemWithCoin();
    Q_INVOKABLE void SelectBorderFromProfile();
};
