import QtQuick
import Tavirel

// Introduces the players of a live game, two by two. A tap opens the game.
LiveRoomHelper {
    id: room

    Component.onCompleted: { feed.liveTeaser = room; feed.teaserPlayers = people }
    width: 720; height: 150

    component Face: PlayerView {
        property alias side: portrait.x
        frame: portrait
        AvatarFrame { id: portrait; y: 12; width: 92; height: 92; plateRoom: 190 }
    }
    Button {
        id: row
        x: 20; width: 680; height: 150
        onClicked: room.JoinRoomFromCinema()
        Plate {
            anchors.fill: parent
            radius: 36; color: row.pressed ? Theme.raised : Theme.card
            lower: row.pressed ? Theme.raised : Theme.cardEnd; edge: Theme.line; edgeWidth: 2
        }
        CinemaRandomRoomHelper {
            id: people
            x: Theme.from(20, width, 680); width: 420; height: 150
            playerParent: pair; player01: one; player02: other; vs: against
            SceneObject {
                id: pair
                anchors.fill: parent
                Face { id: one; side: 64 }
                Face { id: other; side: 264 }
            }
            Caption {
                id: against; active: false
                anchors.fill: parent
                en: "against"; fa: "در برابر"
                color: Theme.saffron; font: Theme.large
            }
        }
        ActionButton {
            x: Theme.from(680 - width - 24, width, 680); y: 38; width: 190; height: 74
            face: Theme.turquoise; icon: "eye"
            en: "Watch"; fa: "تماشا"
            onClicked: room.JoinRoomFromCinema()
        }
    }
}
