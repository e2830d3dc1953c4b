import QtQuick
import Tavirel

// Covers the table while it catches up with its room.
FastForwardHelper {
    id: page

    active: false
    anchors.fill: parent

    Veil { share: 0.72 }
    Spinner {
        anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 - 150; width: 110; height: 110
    }
    Caption {
        x: 60; y: parent.height / 2 - 20; width: 600; height: 60
        en: "Back to the table…"; fa: "برگشت به میز…"
        font: Theme.title
    }
    Button {
        x: 260; y: parent.height / 2 + 56; width: 200; height: 84
        onClicked: page.SetFastForward()
        Plate { anchors.fill: parent; radius: 42; color: Theme.raised; edge: Theme.line; edgeWidth: 2 }
        Row {
            anchors.centerIn: parent
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Repeater {
                model: 3
                Icon {
                    required property int index; name: Language.farsi ? "back" : "forward"; size: 44
                    tone: index < page.arrows ? Theme.saffron : Theme.faint
                }
            }
        }
    }
}
