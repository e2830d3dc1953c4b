import QtQuick
import Tavirel

Toggle {
    id: toggle

    width: 116; height: 66
    opacity: usable ? 1 : 0.45

    Plate {
        anchors { fill: parent; topMargin: 3; bottomMargin: 3 }
        radius: 30
        color: toggle.on ? Theme.turquoise : Theme.quiet
        lower: toggle.on ? Qt.lighter(Theme.turquoise, 1.12) : "#A9BBB6"
    }
    Picture {
        width: 24; height: 24
        x: toggle.on ? 22 : 70
        anchors.verticalCenter: parent.verticalCenter
        source: toggle.on ? "icons/check" : "icons/close"
        tint: Theme.ivory
        opacity: 0.9
    }
    Plate {
        x: toggle.on ? parent.width - width - 8 : 8
        width: 46; height: 46
        anchors.verticalCenter: parent.verticalCenter
        radius: 23
        color: "white"; lower: Theme.sand
        shadow: 5
        Behavior on x { NumberAnimation { duration: 150; easing.type: Easing.OutCubic } }
    }
}
