import QtQuick
import Tavirel

// A short message that goes away by itself.
Clips {
    id: toast
    property alias en: english
    property alias fa: persian
    x: 60; width: parent.width - 120; height: 96
    active: false
    opacity: 0

    Rectangle { anchors.fill: parent; radius: 30; color: Theme.pomegranate; border { width: 3; color: Theme.pomegranateDeep } }
    Label { id: english; visible: !Language.farsi; anchors { fill: parent; margins: 14 } alignment: Qt.AlignCenter; maxLines: 2; color: Theme.ivory; font { pixelSize: 27; weight: Font.Bold } }
    Label { id: persian; visible: Language.farsi; anchors { fill: parent; margins: 14 } alignment: Qt.AlignCenter; maxLines: 2; color: Theme.ivory; font { pixelSize: 27; weight: Font.Bold } }
    clips: Clip { name: "show"; SequentialAnimation {
        ParallelAnimation {
            NumberAnimation { target: toast; property: "opacity"; from: 0; to: 1; duration: 150 }
            NumberAnimation { target: toast; property: "y"; from: 110; to: 150; duration: 200; easing.type: Easing.OutCubic } }
        PauseAnimation { duration: 2200 }
        NumberAnimation { target: toast; property: "opacity"; to: 0; duration: 250 } } }
}
