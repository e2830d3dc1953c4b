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

// The card of one city: what it costs, what it gives, and the way in.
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
    SCENE_OPTIONAL(Button, infoButton) // tells about the city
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
    void PlayEffect(); // of a city that can be entered
    void PlayVipAnimation();

protected:
    void Started() override { OwnPlayer::CanOpenMap = true; }

private:
    bool MayEnter() const; // tells the player why not
    Task StartWhenAccepted();
    void StartMap();
    void Open();
    static bool MayOfferLuck();
    void Enter();

    bool hasAchievement = false;
};
