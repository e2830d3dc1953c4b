import QtQuick
import Tavirel

// Dims everything behind it, and blocks touches there.
WholeWindow {
    id: veil

    property color tone: Theme.shade
    property real share: 0.8
    property bool blurs: false // also blurs it, if the player has enabled that
    signal tapped()

    Button {
        anchors.fill: parent
        onClicked: veil.tapped()
        // also blocks the wheel
        MouseArea { anchors.fill: parent; acceptedButtons: Qt.NoButton; onWheel: { } }
        Loader { id: behind; active: veil.blurs; anchors.fill: parent; sourceComponent: BlurredScreen {} }
        Rectangle {
            anchors.fill: parent
            color: veil.tone; opacity: veil.share * (behind.item && !behind.item.isEmpty ? 0.6 : 1)
        }
    }
}
