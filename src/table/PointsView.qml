import QtQuick
import Tavirel

// What a hand is worth; it flies to the score.
WinCard {
    property alias label: count
    property bool ours: true

    speed: 4
    width: 116; height: 80
    Plate {
        anchors.fill: parent
        radius: 40; color: ours ? "#FFD477" : "#E04A60"; lower: ours ? "#EFA42E" : "#9C2338"; edge: "#FFE2A0"
        edgeWidth: 4; shadow: 12
    }
    NumberLabel {
        id: count
        anchors.fill: parent
        alignment: Qt.AlignCenter; color: ours ? Theme.ink : Theme.ivory; font: Theme.large
    }
}
