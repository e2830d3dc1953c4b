import QtQuick
import Tavirel

// A few glints run over a valuable border when it is shown. They stop, so that an idle screen needs no
// processor time.
SceneObject {
    id: border

    active: false
    anchors.fill: parent

    Loader {
        anchors.fill: parent
        active: border.visible
        sourceComponent: Item {
            Repeater {
                model: [-50, 35, 150]
                Picture {
                    id: glint

                    required property real modelData
                    required property int index
                    readonly property real turn: modelData * Math.PI / 180

                    x: border.width * (0.5 + 0.45 * Math.cos(turn)) - width / 2
                    y: border.height * (0.5 + 0.45 * Math.sin(turn)) - height / 2
                    width: Math.round(border.width * 0.22); height: width
                    source: "particles/spark"
                    opacity: 0

                    SequentialAnimation on opacity {
                        loops: 3
                        PauseAnimation { duration: 250 + 420 * glint.index }
                        NumberAnimation { to: 1; duration: 200 }
                        NumberAnimation { to: 0; duration: 360 }
                        PauseAnimation { duration: 1700 - 420 * glint.index }
                    }
                }
            }
        }
    }
}
