#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/Task.h"

class ChallengeLotteryPlayerHelper;
class ChallengeLotteryPlayersController;
class HonorCupHelper;
class LazyScreen;
struct ChallengeWinners;

// The raffle of a challenge: its prizes and participants, and later its winners.
class ChallengeLotteryUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, challengeLotteryPanelObj)
    // --- set by the page when it is created
    SCENE_LIST(HonorCupHelper, cupRewards)
    SCENE_REF(ChallengeLotteryPlayerHelper, playerInfo)
    SCENE_REF(ChallengeLotteryPlayersController, challengeLotteryPlayersController)
    // --- texts and state
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(int, participants, 0)        // in the challenge
    SCENE_VALUE(int, lotteryParticipants, 0) // in its raffle
    SCENE_VALUE(bool, isDrawn, false)        // the list shows the winners
    SCENE_VALUE(bool, canClaim, false)       // the player is a winner, and there's an address to write to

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
    int page = 0; // the last one that was loaded
    TaskHandle nextPage;
};
