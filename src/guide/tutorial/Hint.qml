import QtQuick
import Tavirel

// A speech bubble that points to something. A touchable one has a check mark, and is closed by a tap.
Button {
    id: hint

    property alias words: label
    property alias en: label.en
    property alias fa: label.fa
    property int tip: Qt.BottomEdge
    property real tipAt: width / 2 // along the side `tip`

    width: 440; height: 132
    touchable: false
    onVisibleChanged: if (visible) { opening.restart(); sounds.PlayAudioEffect("tutorial3DSign") }

    AnimationEventHelper { id: sounds }
    NumberAnimation {
        id: opening
        target: hint; property: "scale"; from: 0.7; to: 1; duration: 220; easing.type: Easing.OutBack
    }
    Rectangle {
        readonly property bool side: hint.tip === Qt.LeftEdge
        x: side ? -12 : hint.tipAt - 17
        y: side ? hint.tipAt - 17 : hint.tip === Qt.TopEdge ? -12 : hint.height - 22
        width: 34; height: 34; radius: 6; rotation: 45
        color: hint.tip === Qt.BottomEdge ? Theme.paperEnd : Theme.paper
    }
    Plate { anchors.fill: parent; radius: 30; color: Theme.paper; lower: Theme.paperEnd; shadow: 10 }
    Caption {
        id: label
        x: Theme.from(22, width, hint.width); width: parent.width - (hint.touchable ? 112 : 44)
        height: parent.height
        color: Theme.ink; maxLines: 4; shrinks: true; font: Theme.label
    }
    Plate {
        visible: hint.touchable
        x: Theme.from(hint.width - 72, width, hint.width); y: (hint.height - height) / 2
        width: 52; height: 52; radius: 26
        color: Theme.turquoise; lower: Theme.turquoiseDeep
        Icon { x: 11; y: 11; size: 30; name: "check" }
    }
}
