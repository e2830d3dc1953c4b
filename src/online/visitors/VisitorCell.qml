import QtQuick
import Tavirel

// A spectator in a list, with his reactions above the portrait.
VisitorsCellView {
    id: cell

    width: 140; height: 212
    basePlayer: portrait

    Visitor {
        id: portrait
        x: 20; y: 66; width: 100; height: 100
        avatarImage: frame.portrait
        nickName: frame.label
        borderImage: frame.border
        kingBorder: frame.kingBorder
        verifyClient: frame.badge
        verifyClientImage: frame.badge
        reaction: bubble
        reactionImage: bubble.picture
        reactionWords: bubble.words

        AvatarFrame { id: frame; anchors.fill: parent }
        Button { anchors.fill: parent; onClicked: portrait.OnClickAvatar() }
        Item {
            x: 50; y: 24; scale: 0.66
            ReactionBubble {
                id: bubble
                x: -width / 2; y: -height
                picture.tint: picture.source === "particles/heart" ? Theme.heart : "white"
            }
        }
    }
}
