#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class TournamentBadgeHelper;
class UIPrestige;

// A legendary border in the shop, among rewards, or in a player's profile.
class LegendaryBorderItem : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_OPTIONAL(TournamentBadgeHelper, tournamentBadgeHelper)
    SCENE_OPTIONAL(UIPrestige, inTickets) // hidden if it isn't sold for tickets
    SCENE_OPTIONAL(UIPrestige, inCoins)
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(int, itemCount, 0) // how many are left, if they are few
    SCENE_VALUE(bool, soldOut, false)
    SCENE_VALUE(bool, bought, false)
    SCENE_VALUE(bool, selected, false)
    SCENE_VALUE(bool, newItem, false)
    SCENE_VALUE(int, vipDays, 0) // included days
    SCENE_VALUE(int, badgeDays, 0)
    SCENE_VALUE(int, minLevel, 0) // if the player's level is too low, otherwise 0

public:
    using SceneObject::SceneObject;

    int borderIndex = -1;
    std::function<void(int index)> OnClick; // for profiles

    void Init(int index);
    void InitBorder(int index);
    // -1 is the border of the player's level.
    void InitForProfile(int index, int clientLevel, bool isLocalPlayer);
    void ToggleTournamentPointUI(bool state);

    Q_INVOKABLE void LookAt(); // shows it before it is bought
    Q_INVOKABLE void SelectItemWithTicket();
    Q_INVOKABLE void SelectItemWithCoin();
    Q_INVOKABLE void SelectBorderFromProfile();
};
