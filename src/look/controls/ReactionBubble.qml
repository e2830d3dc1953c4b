import QtQuick
import Tavirel

// A player's reaction at the table: a picture or a few words beside his portrait. Call PlayFromStart to show
// it.
Clips {
    id: bubble

    property alias picture: mark
    property alias words: label
    property int side: 1 // of the portrait: 1 is right, -1 is left

    width: mark.source ? 112 : Math.min(260, label.implicitWidth + 48); height: mark.source ? 112 : 76
    active: false
    transformOrigin: side > 0 ? Item.BottomLeft : Item.BottomRight

    clips: Clip { name: "show"; SequentialAnimation {
        ParallelAnimation {
            NumberAnimation {
                target: bubble; property: "scale"; from: 0.2; to: 1; duration: 260
                easing.type: Easing.OutBack
            }
            NumberAnimation { target: bubble; property: "opacity"; from: 0; to: 1; duration: 120 }
        }
        NumberAnimation { target: mark; property: "rotation"; to: 10; duration: 140 }
        NumberAnimation { target: mark; property: "rotation"; to: -10; duration: 220 }
        NumberAnimation { target: mark; property: "rotation"; to: 0; duration: 140 }
        PauseAnimation { duration: 1600 }
        NumberAnimation { target: bubble; property: "opacity"; to: 0; duration: 220 }
        ScriptAction { script: bubble.active = false }
    } }

    Rectangle {
        x: bubble.side > 0 ? 10 : parent.width - 44; y: parent.height - 30; width: 34; height: 34
        radius: 6; rotation: bubble.side * 20; color: Theme.paperEnd
    }
    Plate { anchors.fill: parent; radius: 30; color: Theme.paper; lower: Theme.paperEnd; shadow: 10 }
    Picture { id: mark; active: !!source; anchors.centerIn: parent; width: 88; height: 88 }
    Caption {
        id: label; active: !mark.source
        x: 16; width: parent.width - 32; height: parent.height
        color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.label
    }
}
