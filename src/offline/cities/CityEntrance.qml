import QtQuick
import Tavirel

// The transition from a city's card to its table: the picture grows and fades into the felt.
Clips {
    id: entrance
    property alias picture: view

    anchors.fill: parent
    active: false
    Veil { tone: Theme.night; share: 1 }
    // at half size, because it is scaled up
    Picture { id: view; anchors.centerIn: parent; width: height * 528 / 415; height: parent.height / 2 }
    clips: [
        Clip { name: "in"; ParallelAnimation {
            NumberAnimation { target: entrance; property: "opacity"; from: 0; to: 1; duration: 160 }
            NumberAnimation {
                target: view; property: "scale"; from: 2; to: 2.4; duration: 520
                easing.type: Easing.InOutCubic
            }
        } },
        Clip { name: "out"; SequentialAnimation {
            NumberAnimation { target: entrance; property: "opacity"; to: 0; duration: 220 }
            ScriptAction { script: entrance.active = false }
        } }
    ]
}
