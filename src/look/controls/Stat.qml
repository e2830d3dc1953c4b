import QtQuick
import Tavirel

// A number with an icon from tokens/: coin, cup, xp… On dark backgrounds, set `ink`.
SceneObject {
    id: stat

    property alias label: number
    property alias font: number.font
    property string icon
    property color tone: "transparent" // if set, a plain icon in this colour
    property color ink: Theme.ink

    width: number.x + number.implicitWidth; height: font.pixelSize + 16

    Picture {
        anchors.verticalCenter: parent.verticalCenter
        width: stat.font.pixelSize + 14; height: width
        source: stat.icon ? (stat.tone.a ? "icons/" : "tokens/") + stat.icon : ""
        tint: stat.tone.a ? stat.tone : "white"
    }
    NumberLabel {
        id: number
        x: stat.font.pixelSize + 22; width: implicitWidth; height: parent.height
        color: stat.ink; alignment: Qt.AlignVCenter; font: Theme.row
    }
}
