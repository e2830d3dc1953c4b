import QtQuick
import Tavirel

// A heart with the number of likes. It is animated when the player likes something.
LikeItem {
    id: like
    repeats: false

    property string icon: "heart"
    property color tone: Theme.heart // if the player likes it
    property color pale: Theme.faint

    property bool across: false

    width: across ? 112 : 80; height: across ? 66 : 90
    onOnChanged: if (on && visible) hop.restart()

    SequentialAnimation {
        id: hop
        NumberAnimation {
            target: mark; property: "scale"; to: 1.35; duration: 110; easing.type: Easing.OutQuad
        }
        NumberAnimation { target: mark; property: "scale"; to: 1; duration: 170; easing.type: Easing.OutBack }
    }
    Icon {
        id: mark
        x: like.across ? Theme.from(8, size, like.width) : (like.width - size) / 2; y: like.across ? 14 : 8
        name: like.icon; size: 40; tone: like.on ? like.tone : like.pale
    }
    NumberLabel {
        x: like.across ? Theme.from(54, width, like.width) : 0; y: like.across ? 0 : 50
        width: like.across ? 58 : like.width; height: like.across ? 66 : 32
        text: like.count
        alignment: like.across ? Theme.start | Qt.AlignVCenter : Qt.AlignCenter
        color: like.on ? Qt.lighter(like.tone, 1.25) : Theme.mist; font: Theme.small
    }
}
