import QtQuick
import Tavirel

// A yes or a no, while the seconds run.
Clips {
    id: vote

    anchors.horizontalCenter: parent.horizontalCenter
    y: 210; width: 520; height: 210
    active: false
    Component.onCompleted: voting.panelAnimator = vote

    component Answer: Button {
        id: answer
        property alias icon: mark.name
        property color tone
        y: 78; width: 150; height: 110
        Plate { anchors.fill: parent; radius: 36; color: Qt.lighter(answer.tone, answer.pressed ? 1 : 1.2); lower: answer.tone }
        Icon { id: mark; anchors.centerIn: parent; size: 62 }
    }
    clips: [
        Clip { name: "Like"; SequentialAnimation {
            NumberAnimation { target: like; property: "scale"; to: 1.2; duration: 120; easing.type: Easing.OutBack }
            ParallelAnimation { NumberAnimation { target: like; property: "scale"; to: 1; duration: 160 } NumberAnimation { target: dislike; property: "opacity"; to: 0.3; duration: 160 } } } },
        Clip { name: "DisLike"; SequentialAnimation {
            NumberAnimation { target: dislike; property: "scale"; to: 1.2; duration: 120; easing.type: Easing.OutBack }
            ParallelAnimation { NumberAnimation { target: dislike; property: "scale"; to: 1; duration: 160 } NumberAnimation { target: like; property: "opacity"; to: 0.3; duration: 160 } } } },
        Clip { name: "Result"; SequentialAnimation {
            ScriptAction { script: { like.opacity = dislike.opacity = 0; result.opacity = 1 } }
            NumberAnimation { target: result; property: "scale"; from: 0.3; to: 1; duration: 280; easing.type: Easing.OutBack }
            PauseAnimation { duration: 1600 }
            ScriptAction { script: { like.opacity = dislike.opacity = 1; result.opacity = 0 } } } }
    ]
    Plate { anchors.fill: parent; radius: 44; color: "#F5103C3B"; lower: "#F5082427"; edge: Theme.line; edgeWidth: 3; shadow: 18 }
    Say { x: 30; y: 14; width: 460; height: 50; en: "Do you agree?"; fa: "موافقی؟"; font { pixelSize: 32; weight: Font.ExtraBold } }
    Answer { id: like; x: Theme.from(40, 150, 520); icon: "check"; tone: Theme.turquoiseDeep; onClicked: voting.OnClickLike() }
    NumberLabel { x: 200; y: 78; width: 120; height: 110; text: voting.timerTxt; alignment: Qt.AlignCenter; color: Theme.saffron; font { pixelSize: 58; weight: Font.Black } }
    Answer { id: dislike; x: Theme.from(330, 150, 520); icon: "close"; tone: Theme.pomegranate; onClicked: voting.OnClickDisLike() }
    Plate { id: result; opacity: 0; x: 200; y: 70; width: 120; height: 120; radius: 60; color: voting.accepted ? Theme.turquoise : Theme.pomegranate; Icon { anchors.centerIn: parent; size: 72; name: voting.accepted ? "check" : "close" } }
}
