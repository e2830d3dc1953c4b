#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ChallengeLotteryUIHelper;
class Countdown;
class Later;
class RewardRows;
class RewardTile;
class Rows;

// What the player sees of the challenge: the way to it from home, what it asks before it begins, and its
// steps.
class UIChallenge : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, challengePanelObj)
    SCENE_REF(Later, challengeWaitPanelObj) // before its start, and while its fee is due
    SCENE_REF(ChallengeLotteryUIHelper, challengeLotteryUIHelper)
    // --- of the page, once it is built
    SCENE_REF(Rows, grid)
    SCENE_TEMPLATE(level) // a UIChallengeLevel
    SCENE_REF(RewardTile, prize)
    SCENE_REF(Countdown, untillEnd)
    SCENE_REF(Countdown, challengeStartTimerText)
    SCENE_REF(RewardRows, previewRewards) // of the wait page: all that there is to win
    // --- what it says
    SCENE_VALUE(bool, isShown, false)    // at home
    SCENE_VALUE(QString, icon, "")       // what its last step brings
    SCENE_VALUE(bool, hasLottery, false) // it ends with a raffle
    SCENE_VALUE(bool, waits, false)      // for its start
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, fee, "")
    SCENE_VALUE(QString, skipPrice, "") // of the step that the player is at

public:
    using SceneObject::SceneObject;

    void Init();
    Q_INVOKABLE void OnClickChallengeButton();
    Q_INVOKABLE void OnClickOk(); // of the wait page
    Q_INVOKABLE void SkipStep();
    void Open(); // the steps
    bool IsOpen() const;
    void ShowSteps();
    void ShowProgress();
    void ShowChallengeCompleteNotif(int step);

private:
    void AskToUpdate();
    void ShowWaitPage();
    QString Icon() const;
    void ShowSkipPrice();
};
