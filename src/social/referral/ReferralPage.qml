import QtQuick
import Tavirel

// Invites friends, and shows the rewards.
Page {
    id: page
    Component.onCompleted: {
        referral.grid = list
        referral.refreshButton = refresh
    }
    en: "Invite your friends"; fa: "دوستانت را بیاور"
    tools: [IconButton { id: refresh; icon: "retry"; onClicked: referral.OnClickRefresh() }]

    Caption {
        x: 40; y: 16; width: 640; height: 84
        en: "Every friend who accepts your invitation and reaches level 3 takes you a step up."
        fa: "هر دوستی که با دعوت تو بیاید و به سطح 3 برسد، تو را یک پله بالا می‌برد."
        color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.text
    }

    component Rung: ReferralStepItem {
        id: step
        width: 720; height: 148
        levelDescription: rung.title
        LadderStep {
            id: rung
            x: 20
            at: step.waitForClaimReward ? LadderStep.Now : step.levelDone ? LadderStep.Done : LadderStep.Ahead
            first: step.number === 1; last: step.isLast; number: step.number
            counts: false
            Picture { active: !!step.picture; width: 76; height: 76; source: step.picture }
            Picture { active: !!step.secondPicture; width: 76; height: 76; source: step.secondPicture }
            NumberLabel {
                active: !!step.amount
                width: implicitWidth
                color: step.waitForClaimReward ? Theme.ink : Theme.ivory
                height: 60
                text: step.amount
                alignment: Qt.AlignVCenter; font: Theme.label
            }
            ActionButton {
                active: step.waitForClaimReward
                width: 150; height: 84
                en: "Collect"; fa: "بردار"
                onClicked: step.OnClickClaimReward()
            }
        }
    }
    RowList {
        id: list
        y: 110; height: page.height - 112 - 110 - 150
        rowSize: 148; spacing: 0
        row: Component { Rung { } }
    }
    ActionButton {
        x: 60; y: page.height - 112 - 136; width: 600; height: 112
        icon: "share"; face: referral.ready ? Theme.turquoise : Theme.saffron
        en: "Invite a friend"; fa: "دعوت کن"
        onClicked: referral.SendLink()
    }
}
