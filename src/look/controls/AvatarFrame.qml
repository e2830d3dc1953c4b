import QtQuick
import Tavirel

// A player's portrait, border, name and badges. C++ fills the parts through their references.
SceneObject {
    id: frame

    property alias portrait: portraitPicture
    property alias border: borderPicture
    property alias kingBorder: kingPicture
    property SceneObject glints // for valuable borders, but not in lists
    property alias ring: turnRing // for the player whose turn it is; it shows the time left
    property alias crown: crownMark
    property alias badge: badgePicture
    property alias vip: vipPicture
    property alias level: levelMark
    property alias levelLabel: levelNumber
    property alias booster: boosterMark
    property alias boosterLabel: boosterNumber
    property alias label: nameLabel
    property bool plate: true
    property int plateRoom: 138 // longer names are shrunk, then cut off

    width: 120; height: 120

    Plate {
        anchors { fill: parent; margins: frame.width * 0.04 }
        radius: width / 2
        color: Theme.cardEnd; shadow: 7
    }
    Picture {
        id: turnRing
        active: false
        anchors.centerIn: parent
        width: Math.round(frame.width * 1.17); height: width
        source: "ui/ring"
        filling: Picture.Radial
        tint: fill < 0.3 ? Theme.pomegranate : Theme.saffron
    }
    Picture {
        id: portraitPicture
        anchors.centerIn: parent
        width: Math.round(frame.width * 0.84); height: width
        source: "avatars/43"
    }
    Picture { id: borderPicture; anchors.fill: parent; source: "borders/level0" }
    Picture { id: kingPicture; active: false; anchors.fill: parent; source: "borders/king" }
    Picture {
        id: crownMark
        active: false
        x: frame.width * 0.62; y: -frame.width * 0.2
        width: Math.round(frame.width * 0.46); height: width
        rotation: 22
        source: "tokens/crown"
    }
    Picture {
        id: badgePicture; active: false
        x: frame.width * 0.7; y: frame.width * 0.66; width: Math.round(frame.width * 0.32); height: width
        source: "badges/blue"
    }
    Picture {
        id: vipPicture; active: false
        x: -frame.width * 0.04; y: frame.width * 0.02; width: Math.round(frame.width * 0.32); height: width
        source: "badges/vip"
    }
    SceneObject {
        id: levelMark
        active: false
        x: -4; y: frame.width * 0.66
        width: Math.max(40, levelNumber.implicitWidth + 16); height: 40
        Plate {
            anchors.fill: parent
            radius: 20; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.night; edgeWidth: 3
        }
        NumberLabel {
            id: levelNumber
            anchors.fill: parent
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.small
        }
    }
    SceneObject { // of a tournament
        id: boosterMark
        active: false
        x: -8; y: frame.width * (levelMark.active ? 0.34 : 0.66)
        width: boosterNumber.implicitWidth + 44; height: 36
        Plate {
            anchors.fill: parent
            radius: 18; color: Theme.ember; lower: Theme.emberDeep; edge: Theme.night; edgeWidth: 3
        }
        Picture { x: 2; y: 1; width: 34; height: 34; source: "tokens/booster" }
        NumberLabel {
            id: boosterNumber
            x: 36; width: implicitWidth; height: 36
            alignment: Qt.AlignVCenter; color: Theme.ivory; font: Theme.small
        }
    }
    SceneObject {
        active: frame.plate && !!nameLabel.text
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: -2 }
        width: Math.min(nameLabel.implicitWidth + 30, frame.plateRoom); height: 40
        Plate {
            anchors.fill: parent
            radius: 20
            color: turnRing.active ? Theme.saffron : Theme.deep
            edge: Theme.line; edgeWidth: turnRing.active ? 0 : 2
        }
        Caption {
            id: nameLabel
            anchors { fill: parent; leftMargin: 12; rightMargin: 12 }
            color: turnRing.active ? Theme.ink : Theme.ivory
            maxLines: 1; shrinks: true; font: Theme.small
        }
    }
}
