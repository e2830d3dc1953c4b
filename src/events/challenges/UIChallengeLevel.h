#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class RewardRows;
struct ChallengeStep;
struct ConfigItem;
struct GiftPanelReward;

// A step of the challenge: its goal, the player's progress, and its rewards.
class UIChallengeLevel : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(RewardRows, rewards)
    SCENE_VALUE(int, stepIndex, 0)
    SCENE_VALUE(int, place, 0) // a LadderStep: done, now or ahead
    SCENE_VALUE(bool, last, false)
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, progress, "")
    SCENE_VALUE(float, share, 0)
    SCENE_VALUE(QString, chancePrice, "") // for another chance in the raffle
    SCENE_VALUE(QString, chances, "")     // "2 / 4"
    SCENE_VALUE(bool, waitsForRaffle, false)

public:
    using SceneObject::SceneObject;

    void InitLevelUI(int index, const ChallengeStep &step);
    void UpdateProgress(int done, int winCondition);
    Q_INVOKABLE void OnClickBuyExtraLotteryChance();
    static GiftPanelReward AsShown(const ConfigItem &reward);

private:
    void ShowChances();
};
