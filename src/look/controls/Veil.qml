import QtQuick
import Tavirel

// Dims everything behind it and takes its touches.
WholeWindow {
    id: veil

    property color tone: Theme.shade
    property real share: 0.8
    signal tapped()

    Button {
        anchors.fill: parent
        onClicked: veil.tapped()
        Rectangle { anchors.fill: parent; color: veil.tone; opacity: veil.share }
    }
}
