import QtQuick
import Tavirel

// The quality of the connection, judged by the server's response time.
Button {
    property alias ping: number.text // milliseconds
    property alias tone: signal.tint
    property alias plate: plate

    width: 124; height: 66

    Plate { id: plate; y: 10; width: parent.width; height: 46; radius: 23; color: Theme.dim }
    Picture { id: signal; x: 14; y: 18; width: 28; height: 28; source: "icons/signal" }
    NumberLabel {
        id: number
        x: 50; width: 68; height: 66
        alignment: Qt.AlignVCenter; color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.small
    }
}
