import QtQuick
import Tavirel

// A square button with an icon: settings, back, close, menu.
Button {
    id: button

    property string icon
    property string picture // a coloured picture instead of the icon
    property alias badge: count.text
    property alias mark: mark
    property color face: Theme.raised
    property color tone: Theme.ivory
    property bool locked: false // touching it explains why

    width: 70; height: 70

    Plate {
        anchors.fill: parent
        radius: 24
        color: Qt.lighter(button.face, button.pressed ? 1.0 : button.hovered ? 1.5 : 1.25); lower: button.face
        opacity: button.usable ? 1 : 0.5
    }
    Picture {
        id: mark
        anchors.centerIn: parent
        width: Math.round(parent.width * (button.picture ? 0.76 : 0.57) * (button.pressed ? 0.92 : 1))
        height: width
        source: button.picture || "icons/" + button.icon
        tint: button.picture ? "white" : button.tone
        opacity: button.usable ? 1 : 0.35
    }
    SceneObject {
        active: button.locked
        x: parent.width - 24; y: parent.height - 24; width: 34; height: 34; z: 1
        Plate { anchors.fill: parent; radius: 17; color: Theme.mist; edge: Theme.night; edgeWidth: 3 }
        Picture { x: 8; y: 7; width: 18; height: 18; source: "icons/lock"; tint: Theme.night }
    }
    Badge {
        id: count
        active: !!text
        anchors { right: parent.right; top: parent.top; margins: -8 }
        z: 1
    }
}
