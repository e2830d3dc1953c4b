import QtQuick
import Tavirel

// The current challenge.
Feature {
    anchors.fill: parent
    passingShortcuts: [toChallenge]

    FeatureButton {
        id: toChallenge
        en: "Challenge"; fa: "چالش"
        active: challenge.isShown
        picture: challenge.icon; face: Theme.violet
        onClicked: challenge.OnClickChallengeButton()
    }
    ChallengeManager { challengeUI: challenge }
    UIChallenge {
        id: challenge
        challengePanelObj: steps; challengeWaitPanelObj: waiting; challengeLotteryUIHelper: raffle
    }
    ChallengeLotteryUIHelper { id: raffle; challengeLotteryPanelObj: rafflePage }
    LazyScreen { id: steps; type: "ChallengePage" }
    LazyScreen { id: waiting; type: "ChallengeWaitPopup" }
    LazyScreen { id: rafflePage; type: "RafflePage" }
}
