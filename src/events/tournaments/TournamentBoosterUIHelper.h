#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class Later;
class Rows;
class Say;

// Sells boosters, and shows on the player's portrait at home that one is at work, and for how long.
class TournamentBoosterUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, boostersPanelObj)
    SCENE_REF(Rows, offers)     // once it is built
    SCENE_TEMPLATE(boosterCell) // a TournamentBoosterHelper
    SCENE_VALUE(bool, isOffered, false)
    SCENE_VALUE(QString, multiplier, "") // of the one at work
    // --- over the portrait
    SCENE_REF(SceneObject, mainBasePlayerTournamentBoosterIconObj)
    SCENE_REF(SceneObject, mainBasePlayerTournamentBoosterRemainingInfoObj)
    SCENE_REF(Say, remainingInfoText)

public:
    using SceneObject::SceneObject;

    void InitBoostersPanel(); // from now on there is a way to it
    void CloseAndDisableBoosterPanel();
    Q_INVOKABLE void OpenBoostersPanel();
    void ShowMark();
    Q_INVOKABLE void OnClickMainBasePlayerBoosterIcon();
    static Words GetRemainingBoosterTimeInString(int seconds);

private:
    void Fill();
};
