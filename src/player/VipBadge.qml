import QtQuick
import Tavirel

// Marks features for subscribers: it jumps if the player has a subscription, and shakes otherwise.
Clips {
    id: moment
    property alias picture: badge

    width: 76; height: 76
    Picture { id: badge; anchors.fill: parent; source: "badges/vip" }
    clips: [
        Clip { name: "open"; SequentialAnimation {
            NumberAnimation {
                target: badge; property: "scale"; to: 1.5; duration: 260; easing.type: Easing.OutBack
            }
            NumberAnimation { target: badge; property: "scale"; to: 1; duration: 260 }
        } },
        Clip { name: "error"; SequentialAnimation {
            loops: 3
            NumberAnimation { target: badge; property: "rotation"; to: 16; duration: 50 }
            NumberAnimation { target: badge; property: "rotation"; to: -16; duration: 80 }
            NumberAnimation { target: badge; property: "rotation"; to: 0; duration: 40 }
        } }
    ]
}
