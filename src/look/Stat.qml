import QtQuick
import Tavirel

// A number with its mark, on ivory.
SceneObject {
    id: stat
    property alias label: number
    property string icon
    property color tone: Theme.saffronDeep
    property color ink: Theme.ink
    property int size: 30
    width: size + 18 + number.implicitWidth; height: size + 14

    Icon { anchors.verticalCenter: parent.verticalCenter; name: stat.icon; tone: stat.tone; size: stat.size + 8 }
    NumberLabel {
        id: number
        x: stat.size + 18; width: implicitWidth; height: parent.height
        color: stat.ink; alignment: Qt.AlignVCenter; font { pixelSize: stat.size; weight: Font.ExtraBold }
    }
}
