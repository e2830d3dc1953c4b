import QtQuick
import Tavirel

// A button on the home screen that opens a feature, with its name below.
IconButton {
    id: button

    property alias en: name.en
    property alias fa: name.fa
    // up to the next button's name
    readonly property real room: 68 + Math.min(48, (parent as Rows)?.spacing ?? 32)

    Caption {
        id: name
        x: (70 - width) / 2; y: 74; height: 30
        // Fits the longest name, and is scaled in a full row, so that all names have one size.
        width: Math.max(button.room, Language.farsi ? 90 : 116); scale: button.room / width
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; font: Theme.small
    }
}
