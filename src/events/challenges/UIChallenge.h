#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class ChallengeLotteryUIHelper;
class Countdown;
class LazyScreen;
class RewardRows;
class RewardTile;
class Rows;

// The challenge on the screen: its button in the main menu, its introduction, and its steps.
class UIChallenge : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, challengePanelObj)
    SCENE_REF(LazyScreen, challengeWaitPanelObj) // before the start, and until the fee is paid
    SCENE_REF(ChallengeLotteryUIHelper, challengeLotteryUIHelper)
    // --- set by the page and the popup when they are created
    SCENE_REF(Rows, grid)
    SCENE_TEMPLATE(level) // a UIChallengeLevel
    SCENE_REF(RewardTile, prize)
    SCENE_REF(Countdown, untillEnd)
    SCENE_REF(Countdown, challengeStartTimerText)
    SCENE_REF(RewardRows, previewRewards) // on the popup: all prizes
    // --- texts and state
    SCENE_VALUE(bool, isShown, false)    // in the main menu
    SCENE_VALUE(QString, icon, "")       // the reward of the last step
    SCENE_VALUE(bool, hasLottery, false) // ends with a raffle
    SCENE_VALUE(bool, waits, false)      // hasn't started yet
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")
    SCENE_VALUE(QString, fee, "")
    SCENE_VALUE(QString, skipPrice, "") // for the current step

public:
    using SceneObject::SceneObject;

    void Init();
    Q_INVOKABLE void OnClickChallengeButton();
    Q_INVOKABLE void OnClickOk(); // on the popup
    Q_INVOKABLE void SkipStep();
    void Open(); // shows the steps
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
