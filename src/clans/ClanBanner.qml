import QtQuick
import Tavirel

// A clan's flag with its border.
SceneObject {
    property int flag
    property int border
    width: 94; height: 115
    Picture { anchors.fill: parent; source: "flags/" + parent.flag % 8 }
    Picture {
        active: parent.border > 0
        anchors.fill: parent
        source: active ? "flags/border" + Math.min(parent.border, 5) : ""
    }
}
