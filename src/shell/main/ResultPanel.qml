import QtQuick
import Tavirel

// How a game has ended, and what it brought.
SceneObject {
    id: panel
    property string en
    property string fa
    property color tone: Theme.saffron
    property alias coins: coinStat.label
    property alias cups: cupStat.label
    property alias experience: expStat.label
    property bool won: true
    signal goOn()
    anchors.fill: parent
    active: false
    onActiveChanged: if (active) opening.restart()

    Button { anchors.fill: parent; Rectangle { anchors.fill: parent; color: "#D904191B" } }
    SceneObject {
        id: board
        x: 60; y: (parent.height - height) / 2; width: parent.width - 120; height: panel.won ? 640 : 520
        Particles { x: parent.width / 2; y: 70; active: panel.won; autoPlay: true; burst: 60; rate: 0; duration: 0.2; lifetime: 1.6; speed: 620; gravity: 500; size: 34 }
        Rectangle { anchors.fill: parent; radius: 48; color: Theme.ivory }
        Rectangle { anchors.horizontalCenter: parent.horizontalCenter; y: -64; width: 150; height: 150; radius: 75; color: panel.tone; border { width: 8; color: Theme.ivory }
            Icon { anchors.centerIn: parent; name: panel.won ? "crown" : "star"; tone: Theme.ink; size: 76 } }
        Say { y: 100; width: parent.width; height: 90; alignment: Qt.AlignCenter; en: panel.en; fa: panel.fa; color: Theme.ink; font { pixelSize: 60; weight: Font.Black } }
        Column {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 220; spacing: 22
            Stat { id: coinStat; visible: panel.won; icon: "coin"; size: 44 }
            Stat { id: cupStat; visible: panel.won; icon: "cup"; tone: Theme.turquoise; size: 44 }
            Stat { id: expStat; icon: "star"; tone: Theme.pomegranate; size: 44 }
        }
        ActionButton { anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 140; width: 420; height: 108; en: "Continue"; fa: "ادامه"; onClicked: panel.goOn() }
    }
    ParallelAnimation {
        id: opening
        NumberAnimation { target: board; property: "scale"; from: 0.8; to: 1; duration: 260; easing.type: Easing.OutBack }
        NumberAnimation { target: board; property: "opacity"; from: 0; to: 1; duration: 180 }
    }
}
