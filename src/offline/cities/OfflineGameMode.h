#pragma once

#include "platform/SceneBinding.h"
#include "player/OwnPlayer.h"
#include "stage/kit/Carousels.h"

class Button;
class Clips;
class Label;
class Particles;
class Picture;
class UIAchievement;
struct OfflineGameModeInfo;

// The card of a city, with its fee, its rewards and the button to play.
class OfflineGameMode : public MapCard {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, mapImage)
    SCENE_REF(Label, mapNameEn)
    SCENE_REF(Label, mapNameFa)
    SCENE_REF(Label, fee)
    SCENE_REF(Label, coinReward)
    SCENE_REF(Label, cupReward)
    SCENE_REF(Label, xpReward)
    SCENE_REF(Label, winCondition)
    SCENE_REF(SceneObject, lvlCondition)
    SCENE_REF(Label, lvlConditionText)
    SCENE_OPTIONAL(Clips, vip)
    SCENE_OPTIONAL(Button, infoButton) // describes the city
    SCENE_OPTIONAL(Particles, particle)
    SCENE_OPTIONAL(SceneObject, noFlight) // covers a closed city
    SCENE_REF(Button, enter)
    SCENE_OPTIONAL(UIAchievement, uIAchievement)
    SCENE_VALUE(bool, affordable, true)
    SCENE_VALUE(bool, unlocked, true)
    SCENE_VALUE(bool, isFree, false)

public:
    using MapCard::MapCard;

    std::shared_ptr<OfflineGameModeInfo> info;

    void OfflineInit(const std::shared_ptr<OfflineGameModeInfo> &map);
    void ShowWhetherAffordable(int coins);
    void ShowLevelGate();
    void CheckUserEnter();
    bool MayEnterNow() const override;
    void ShowInfo();
    void PlayEffect(); // only if the city is open
    void PlayVipAnimation();

protected:
    void Started() override { OwnPlayer::CanOpenMap = true; }

private:
    bool MayEnter() const; // otherwise tells the player why
    Task StartWhenAccepted();
    void StartMap();
    void Open();
    static bool MayOfferLuck();
    void Enter();

    bool hasAchievement = false;
};
