import QtQuick
import Tavirel

// A hand won without losing a trick.
Clips {
    id: moment
    property alias words: call
    property alias points: count

    width: 620; height: 260; active: false

    Picture { anchors.centerIn: parent; width: 620; height: 620; source: "particles/glow"; tint: "#FFD97A"; opacity: 0.7 }
    Say { id: call; x: 80; width: parent.width - 160; height: 150; color: Theme.saffron; maxLines: 1; smallest: 60; font { pixelSize: 104; weight: Font.Black } }
    NumberLabel { id: count; y: 140; width: parent.width; height: 90; alignment: Qt.AlignCenter; color: Theme.ivory; font { pixelSize: 66; weight: Font.Black } }
    clips: Clip { name: "in"; SequentialAnimation {
        ParallelAnimation {
            NumberAnimation { target: moment; property: "scale"; from: 2.2; to: 1; duration: 300; easing.type: Easing.OutBack }
            NumberAnimation { target: moment; property: "opacity"; from: 0; to: 1; duration: 160 }
        }
        PauseAnimation { duration: 1500 }
        NumberAnimation { target: moment; property: "opacity"; to: 0; duration: 220 }
    } }
}
