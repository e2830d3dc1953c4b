#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

class ChallengeLotteryPlayerHelper;
class ChallengeLotteryPlayersController;
class HonorCupHelper;
class Later;
struct ChallengeWinners;

// The raffle of a challenge: what there is to win, who takes part, and in the end who has won.
class ChallengeLotteryUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, challengeLotteryPanelObj)
    // --- its parts, once it is built
    SCENE_LIST(HonorCupHelper, cupRewards)
    SCENE_REF(ChallengeLotteryPlayerHelper, playerInfo)
    SCENE_REF(ChallengeLotteryPlayersController, challengeLotteryPlayersController)
    // --- what it says
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(int, participants, 0)        // of the challenge
    SCENE_VALUE(int, lotteryParticipants, 0) // and of its raffle
    SCENE_VALUE(bool, isDrawn, false)        // the list is that of the winners
    SCENE_VALUE(bool, hasWon, false)         // the player is one of them

public:
    using SceneObject::SceneObject;

    Q_INVOKABLE void Init();
    Q_INVOKABLE void OnClickRequestToAdminButton();
    void Show(const ChallengeWinners &winners);

private:
    Task Open();
    Task ShowNextPage();
    void ShowPrizes();

    bool isListening = false;
    bool _isParticipantsDataEnded = false;
    int page = 0; // the last one that was shown
    TaskHandle nextPage;
};
