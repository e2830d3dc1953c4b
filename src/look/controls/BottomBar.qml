import QtQuick
import Tavirel

// Where the main screens are. It holds `BarButton`s, which share its width.
SceneObject {
    id: bar

    default property alias buttons: row.data

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: 146

    Plate { anchors { fill: parent; bottomMargin: -40 } radius: 40; color: "#0B3032"; lower: "#051B1E"; shadow: 14 }
    Rows {
        id: row
        anchors.horizontalCenter: parent.horizontalCenter
        y: 14
        across: true
        spacing: 0
        mirrored: Language.farsi
    }
}
