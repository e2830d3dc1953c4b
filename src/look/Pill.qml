import QtQuick
import Tavirel

// A balance with its mark.
SceneObject {
    id: pill
    property alias label: number
    property string icon: "coin"
    property color tone: Theme.saffron
    width: 64 + Math.max(60, number.implicitWidth) + 24; height: 58

    Rectangle { anchors.fill: parent; radius: 29; color: Theme.deep; border { width: 2; color: Theme.line } }
    Rectangle {
        x: 4; y: 4; width: 50; height: 50; radius: 25
        color: pill.tone; border { width: 3; color: Qt.darker(pill.tone, 1.3) }
        Icon { anchors.centerIn: parent; name: pill.icon; tone: Qt.darker(pill.tone, 2.2); size: 28 }
    }
    NumberLabel {
        id: number
        x: 64; height: parent.height; width: implicitWidth
        color: Theme.ivory; alignment: Qt.AlignVCenter; font { pixelSize: 27; weight: Font.Bold }
    }
}
