import QtQuick
import Tavirel

// A player: portrait, border, name plate and marks. The game may fill each part by its reference.
SceneObject {
    id: frame

    property alias portrait: portraitPicture
    property alias border: borderPicture
    property alias label: nameLabel
    property alias king: kingMark
    property alias badge: badgePicture
    property alias level: levelLabel
    property alias source: portraitPicture.source
    property alias name: nameLabel.text
    property bool turn: false
    property real timeLeft: 1 // share of the turn
    property bool away: false

    width: 120; height: 120

    Picture { // the ring of whoever's turn it is
        visible: frame.turn
        anchors.centerIn: parent
        width: parent.width * 1.2; height: width
        source: "ui/ring"
        filling: Picture.Radial
        fill: frame.timeLeft
        tint: frame.timeLeft < 0.3 ? Theme.pomegranate : Theme.saffron
    }
    Plate { anchors.fill: parent; radius: width / 2; color: "#0B2F30"; shadow: 8 }
    Picture {
        id: portraitPicture
        anchors { fill: parent; margins: parent.width * 0.06 }
        source: "avatars/43"
        opacity: frame.away ? 0.4 : 1
    }
    Picture {
        id: borderPicture
        anchors.centerIn: parent
        width: parent.width * 1.2; height: width
        source: "borders/level0"
        visible: active && !frame.turn
    }
    Picture {
        id: kingMark
        active: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: -parent.height * 0.3
        width: parent.width * 0.46; height: width
        source: "tokens/crown"
    }
    Picture {
        id: badgePicture
        active: !!source
        anchors { right: parent.right; bottom: parent.bottom; margins: -4 }
        width: parent.width * 0.34; height: width
    }
    SceneObject {
        active: !!levelLabel.text
        x: -6; y: parent.height - height + 4
        width: Math.max(42, levelLabel.implicitWidth + 16); height: 42
        Plate { anchors.fill: parent; radius: 21; color: "#9A6BE0"; lower: "#5B2C8C"; edge: Theme.night; edgeWidth: 3 }
        Say { id: levelLabel; anchors.fill: parent; font { pixelSize: 21; weight: Font.ExtraBold } }
    }
    SceneObject {
        active: !!nameLabel.text
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: 2 }
        width: Math.min(nameLabel.implicitWidth + 30, 190); height: 40
        Plate {
            anchors.fill: parent
            radius: 20
            color: Theme.deep
            edge: frame.turn ? Theme.saffron : Theme.line; edgeWidth: 2
        }
        Say {
            id: nameLabel
            anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
            font { pixelSize: 22; weight: Font.Bold }
            maxLines: 1; smallest: 16
        }
    }
}
