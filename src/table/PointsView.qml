import QtQuick
import Tavirel

// What a hand is worth; it flies to the score.
WinCard {
    property alias label: count

    speed: 4
    width: 116; height: 80
    Plate { anchors.fill: parent; radius: 40; color: "#E04A60"; lower: "#9C2338"; edge: "#FFE2A0"; edgeWidth: 4; shadow: 12 }
    NumberLabel { id: count; anchors.fill: parent; alignment: Qt.AlignCenter; color: Theme.ivory; font { pixelSize: 46; weight: Font.Black } }
}
