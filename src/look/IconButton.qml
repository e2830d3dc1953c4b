import QtQuick
import Tavirel

Button {
    id: button
    property string icon
    property color face: "#123F3F"
    property color tone: Theme.ivory
    width: 72; height: 72
    opacity: usable ? 1 : 0.45
    scale: pressed && usable ? 0.94 : 1

    Rectangle { anchors.fill: parent; radius: 22; color: button.face; border { width: 2; color: Theme.line } }
    Icon { anchors.centerIn: parent; name: button.icon; tone: button.tone; size: 36 }
}
