import QtQuick
import Tavirel

// How long an answer of the server takes, with its light.
Button {
    property alias ping: number.text // milliseconds
    property alias tone: light.color

    width: 116; height: 40

    Plate { anchors.fill: parent; radius: 20; color: "#B3061F22" }
    Plate { id: light; x: 14; y: 13; width: 14; height: 14; radius: 7 }
    NumberLabel { id: number; x: 36; width: 72; height: 40; alignment: Qt.AlignVCenter; color: Theme.mist; maxLines: 1; smallest: 16; font { pixelSize: 20; weight: Font.Bold } }
}
