import QtQuick
import Tavirel

// Shown when the player's team has won a hand without losing a trick: the table goes dark around the words.
HandEnd {
    id: moment

    width: 700; height: 316; active: false
    words: call
    tricksPlace: pile
    points: worth
    pointsText: worth.label

    Veil { share: 0.72 }
    Picture {
        id: light
        anchors.centerIn: parent; width: 860; height: 860
        source: "look/rays"; tint: Theme.gold; opacity: 0.55
    }
    Picture {
        anchors.centerIn: parent; width: 760; height: 760
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Particles {
        anchors.centerIn: parent
        active: moment.active
        autoPlay: true; source: "particles/star"; tint: Theme.saffron; burst: 44; rate: 0; duration: 0.2
        lifetime: 1.8; speed: 620; gravity: 420; size: 34
    }
    Particles {
        anchors.centerIn: parent
        active: moment.active
        autoPlay: true; source: "particles/confetti"; tint: Theme.pomegranate; burst: 30; rate: 0
        duration: 0.2; lifetime: 1.8; speed: 540; gravity: 460; size: 22
    }
    Item {
        id: board
        anchors.fill: parent
        Caption { id: call; visible: false }
        Gilded { x: 16; y: -30; width: parent.width - 32; height: 220; text: call.text }
    }
    SceneObject { id: pile; x: parent.width / 2; y: 226 }
    SceneObject { x: parent.width / 2; y: parent.height; PointsView { id: worth } }

    clips: [
        Clip { name: "in"; SequentialAnimation {
            ParallelAnimation {
                NumberAnimation { target: moment; property: "opacity"; from: 0; to: 1; duration: 160 }
                NumberAnimation {
                    target: board; property: "scale"; from: 2; to: 1; duration: 320
                    easing.type: Easing.OutBack
                }
                NumberAnimation {
                    target: light; property: "scale"; from: 0.3; to: 1; duration: 420
                    easing.type: Easing.OutCubic
                }
            }
            NumberAnimation { target: light; property: "rotation"; from: 0; to: 18; duration: 1700 }
        } },
        Clip { name: "out"; NumberAnimation { target: moment; property: "opacity"; to: 0; duration: 200 } }
    ]
}
