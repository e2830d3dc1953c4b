import QtQuick
import Tavirel

UIAchievement {
    id: badge
    width: 190; height: 70
    achievementImg: medal
    achievementTxt: progress
    starts: [first, second, third]

    component Star: Picture { width: 26; height: 26; source: "icons/star"; tint: Theme.saffron }
    Plate { anchors.fill: parent; radius: 35; color: Theme.dim }
    Picture {
        id: medal
        x: 12; anchors.verticalCenter: parent.verticalCenter; width: 46; height: 46
        tint: Theme.saffron
    }
    NumberLabel {
        id: progress
        x: 62; width: badge.width - 76; height: parent.height
        alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.label
    }
    Row { // stars that aren't reached yet
        visible: !progress.active
        x: 66; anchors.bottom: parent.bottom; anchors.bottomMargin: 22
        Repeater { model: 3; Star { opacity: 0.2; tint: Theme.mist } }
    }
    Row {
        x: 66; anchors.bottom: parent.bottom; anchors.bottomMargin: progress.active ? -14 : 22
        Star { id: first } Star { id: second } Star { id: third }
    }
}
