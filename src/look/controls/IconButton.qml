import QtQuick
import Tavirel

// A square button with a mark: settings, back, close, menu.
Button {
    id: button

    property string icon
    property alias badge: count.text
    property color face: Theme.raised
    property color tone: Theme.ivory

    width: 70; height: 70

    Plate {
        anchors.fill: parent
        radius: 24
        color: Qt.lighter(button.face, button.pressed ? 1.0 : 1.25); lower: button.face
        opacity: button.usable ? 1 : 0.5
    }
    Picture {
        id: mark
        anchors.centerIn: parent
        width: Math.round(parent.width * (button.pressed ? 0.52 : 0.57)); height: width
        source: "icons/" + button.icon
        tint: button.tone
        opacity: button.usable ? 1 : 0.35
    }
    Badge {
        id: count
        active: !!text
        anchors { right: parent.right; top: parent.top; margins: -8 }
    }
}
