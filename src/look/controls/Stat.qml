import QtQuick
import Tavirel

// A number with its mark, on ivory or with another `ink` on the felt. Its icon is one of tokens/: coin, cup,
// xp…
SceneObject {
    id: stat

    property alias label: number
    property string icon
    property color tone: "transparent" // when set, the plain icon in this colour
    property color ink: Theme.ink
    property int size: 30

    width: size + 22 + number.implicitWidth; height: size + 16

    Picture {
        anchors.verticalCenter: parent.verticalCenter
        width: stat.size + 14; height: width
        source: stat.icon ? (stat.tone.a ? "icons/" : "tokens/") + stat.icon : ""
        tint: stat.tone.a ? stat.tone : "white"
    }
    NumberLabel {
        id: number
        x: stat.size + 22; width: implicitWidth; height: parent.height
        color: stat.ink; alignment: Qt.AlignVCenter; font { pixelSize: stat.size; weight: Font.ExtraBold }
    }
}
