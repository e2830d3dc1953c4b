import QtQuick
import Tavirel

// A like as a heart with its number below. It hops when it is given.
LikeItem {
    id: like

    property string icon: "heart"
    property color tone: "#FF5C74" // of the player's own
    property color pale: "#5C9CC7BE"

    width: 80; height: 90
    onOnChanged: if (on && visible) hop.restart()

    SequentialAnimation {
        id: hop
        NumberAnimation { target: mark; property: "scale"; to: 1.35; duration: 110; easing.type: Easing.OutQuad }
        NumberAnimation { target: mark; property: "scale"; to: 1; duration: 170; easing.type: Easing.OutBack }
    }
    Icon { id: mark; x: (like.width - size) / 2; y: 8; name: like.icon; size: 40; tone: like.on ? like.tone : like.pale }
    NumberLabel { y: 50; width: like.width; height: 32; text: like.count; alignment: Qt.AlignCenter; color: like.on ? Qt.lighter(like.tone, 1.25) : Theme.mist; font { pixelSize: 22; weight: Font.ExtraBold } }
}
