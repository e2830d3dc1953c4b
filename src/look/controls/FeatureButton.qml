import QtQuick
import Tavirel

// A button on the home screen that opens a feature, with its name below.
IconButton {
    id: button

    property alias en: name.en
    property alias fa: name.fa
    readonly property real room: 68 + ((parent as Rows)?.spacing ?? 32) // up to the next button's name

    Caption {
        id: name
        x: (70 - width) / 2; y: 74; width: button.room; height: 30
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; font: Theme.small
    }
}
