import QtQuick
import Tavirel

// The way from a city's card to its table: the picture comes towards the player and fades into the felt.
Clips {
    id: entrance
    property alias picture: view

    anchors.fill: parent
    active: false
    Veil { tone: Theme.night; share: 1 }
    Picture { id: view; anchors.centerIn: parent; width: 720; height: 566 }
    clips: Clip { name: "in"; SequentialAnimation {
        ParallelAnimation {
            NumberAnimation { target: entrance; property: "opacity"; from: 0; to: 1; duration: 160 }
            NumberAnimation { target: view; property: "scale"; from: 0.75; to: 1.25; duration: 520; easing.type: Easing.InOutCubic }
        }
    } }
}
