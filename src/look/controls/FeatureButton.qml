import QtQuick
import Tavirel

// A button on the home screen that opens a feature, with its name below.
IconButton {
    property alias en: name.en
    property alias fa: name.fa

    Say {
        id: name
        x: -12; y: 74; width: 94; height: 30
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; font: Theme.small
    }
}
