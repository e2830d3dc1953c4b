import QtQuick
import Tavirel

// A dark panel, or with `light` an ivory one for longer texts.
SceneObject {
    property bool light: false
    property alias radius: plate.radius

    Plate {
        id: plate
        anchors.fill: parent
        radius: 32
        color: parent.light ? Theme.paper : Theme.deep; lower: parent.light ? Theme.paperEnd : Theme.deep
        edge: parent.light ? "transparent" : Theme.line; edgeWidth: parent.light ? 0 : 2
        shadow: parent.light ? 16 : 0
    }
}
