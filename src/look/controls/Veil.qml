import QtQuick
import Tavirel

// Dims everything behind it and takes its touches.
WholeWindow {
    id: veil

    property color tone: Theme.shade
    property real share: 0.8
    property bool blurs: false // what lies behind, if the player likes that
    signal tapped()

    Button {
        anchors.fill: parent
        onClicked: veil.tapped()
        // nor does the wheel reach it
        MouseArea { anchors.fill: parent; acceptedButtons: Qt.NoButton; onWheel: { } }
        Loader { id: behind; active: veil.blurs; anchors.fill: parent; sourceComponent: BlurredScreen {} }
        Rectangle {
            anchors.fill: parent
            color: veil.tone; opacity: veil.share * (behind.item && !behind.item.isEmpty ? 0.6 : 1)
        }
    }
}
