import QtQuick
import Tavirel

// How long an answer of the server takes, with its light.
Button {
    property alias ping: number.text // milliseconds
    property alias tone: light.color

    width: 124; height: 66

    Plate { y: 10; width: parent.width; height: 46; radius: 23; color: "#B3061F22" }
    Plate { id: light; x: 16; y: 26; width: 14; height: 14; radius: 7 }
    NumberLabel { id: number; x: 40; width: 76; height: 66; alignment: Qt.AlignVCenter; color: Theme.mist; maxLines: 1; smallest: 16; font { pixelSize: 21; weight: Font.Bold } }
}
