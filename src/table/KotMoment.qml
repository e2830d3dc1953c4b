import QtQuick
import Tavirel

// A hand won without losing a trick: the table goes dark, and the words stand in the light.
Clips {
    id: moment
    property alias words: call
    property alias points: count

    width: 700; height: 300; active: false

    Veil { share: 0.72 }
    Picture { id: light; anchors.centerIn: parent; width: 860; height: 860; source: "look/rays"; tint: "#FFD97A"; opacity: 0.55 }
    Picture { anchors.centerIn: parent; width: 760; height: 760; source: "particles/glow"; tint: "#FFE2A0"; opacity: 0.6 }
    Particles { anchors.centerIn: parent; active: moment.active; autoPlay: true; source: "particles/star"; tint: Theme.saffron; burst: 44; rate: 0; duration: 0.2; lifetime: 1.8; speed: 620; gravity: 420; size: 34 }
    Particles { anchors.centerIn: parent; active: moment.active; autoPlay: true; source: "particles/confetti"; tint: Theme.pomegranate; burst: 30; rate: 0; duration: 0.2; lifetime: 1.8; speed: 540; gravity: 460; size: 22 }
    Item {
        id: board
        anchors.fill: parent
        Say { id: call; visible: false }
        Gilded { x: 16; y: -30; width: parent.width - 32; height: 220; text: call.text }
        Row { // seven tricks, none lost
            anchors.horizontalCenter: parent.horizontalCenter
            y: 196; spacing: -8
            Repeater {
                model: 7
                Picture { required property int index; width: 42; height: 60; rotation: (index - 3) * 5; y: Math.abs(index - 3) * 3; source: WornBack.source }
            }
        }
        Plate { x: (parent.width - width) / 2; y: 276; width: count.implicitWidth + 68; height: 80; radius: 40; color: "#E04A60"; lower: "#9C2338"; edge: "#FFE2A0"; edgeWidth: 4; shadow: 12 }
        NumberLabel { id: count; y: 276; width: parent.width; height: 80; alignment: Qt.AlignCenter; color: Theme.ivory; font { pixelSize: 50; weight: Font.Black } }
    }
    clips: Clip { name: "in"; SequentialAnimation {
        ParallelAnimation {
            NumberAnimation { target: moment; property: "opacity"; from: 0; to: 1; duration: 160 }
            NumberAnimation { target: board; property: "scale"; from: 2; to: 1; duration: 320; easing.type: Easing.OutBack }
            NumberAnimation { target: light; property: "scale"; from: 0.3; to: 1; duration: 420; easing.type: Easing.OutCubic }
        }
        NumberAnimation { target: light; property: "rotation"; from: 0; to: 18; duration: 1700 }
        NumberAnimation { target: moment; property: "opacity"; to: 0; duration: 220 }
    } }
}
