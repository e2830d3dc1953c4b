import QtQuick
import Tavirel

// The points for a hand, which fly to the score.
WinCard {
    property alias label: count
    property bool ours: true

    speed: 4
    width: 116; height: 80
    Plate {
        anchors.fill: parent
        radius: 40; color: ours ? Theme.gold : Theme.pomegranate
        lower: ours ? Theme.goldDeep : Theme.pomegranateDeep; edge: Theme.glow
        edgeWidth: 4; shadow: 12
    }
    NumberLabel {
        id: count
        anchors.fill: parent
        alignment: Qt.AlignCenter; color: ours ? Theme.ink : Theme.ivory; font: Theme.large
    }
}
