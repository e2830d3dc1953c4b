#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Caption;
class LazyScreen;
class Rows;

// Sells boosters, and shows the active one on the player's avatar in the main menu.
class TournamentBoosterUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, boostersPanelObj)
    SCENE_REF(Rows, offers)     // set when the popup is created
    SCENE_TEMPLATE(boosterCell) // a TournamentBoosterHelper
    SCENE_VALUE(bool, isOffered, false)
    SCENE_VALUE(QString, multiplier, "") // of the active booster
    // --- over the avatar
    SCENE_REF(SceneObject, mainBasePlayerTournamentBoosterIconObj)
    SCENE_REF(SceneObject, mainBasePlayerTournamentBoosterRemainingInfoObj)
    SCENE_REF(Caption, remainingInfoText)

public:
    using SceneObject::SceneObject;

    void InitBoostersPanel(); // shows the button in the main menu
    void CloseAndDisableBoosterPanel();
    Q_INVOKABLE void OpenBoostersPanel();
    void ShowMark();
    Q_INVOKABLE void OnClickMainBasePlayerBoosterIcon();
    static Words GetRemainingBoosterTimeInString(int seconds);

private:
    void Fill();
};
