import QtQuick
import Tavirel

// A counter with its icon. The `more` button and the `full` mark are hidden until they are activated.
SceneObject {
    id: pill

    property alias text: number.text
    property alias label: number
    property alias font: number.font
    property string icon: "coin" // from tokens/
    property color tone: "transparent" // if set, a plain icon in this colour
    property alias more: plus
    property alias full: fullMark

    implicitWidth: 62 + Math.max(44, number.implicitWidth) + (plus.active ? 60 : 24)
    height: 58

    Plate {
        anchors.fill: parent
        radius: 29
        color: Theme.deep
        edge: Theme.line; edgeWidth: 2
    }
    Picture {
        id: picture
        x: 3; y: 2; width: 54; height: 54
        source: (pill.tone.a ? "icons/" : "tokens/") + pill.icon; tint: pill.tone.a ? pill.tone : "white"
    }
    NumberLabel {
        id: number
        color: Theme.ivory; alignment: Qt.AlignCenter
        x: 62
        width: parent.width - 62 - (plus.active ? 56 : 20); height: parent.height
        font: Theme.label
        maxLines: 1; shrinks: true
    }
    SceneObject {
        id: fullMark
        active: false
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.bottom; topMargin: -14 }
        width: 66; height: 30
        Plate { anchors.fill: parent; radius: 15; color: Theme.pomegranate }
        Caption { anchors.fill: parent; en: "Full"; fa: "پر"; font: Theme.small }
    }
    Button {
        id: plus
        active: false
        x: parent.width - 62; y: -4
        width: 66; height: 66
        Plate {
            anchors { fill: parent; margins: 12 }
            radius: 21
            color: Qt.lighter(Theme.turquoise, 1.15); lower: Theme.turquoise
            opacity: plus.pressed ? 0.7 : 1
        }
        Picture { anchors.centerIn: parent; width: 26; height: 26; source: "icons/plus"; tint: Theme.night }
    }
}
