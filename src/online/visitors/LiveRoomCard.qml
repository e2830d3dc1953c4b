import QtQuick
import Tavirel

// A running game in a list, with its score in the middle and a team on each side.
//     LiveRoomCard { onWatchAsked: JoinRoom() }
LiveRoomHelper {
    id: card

    signal watchAsked()

    width: 720; height: 236
    players: [a1, b1, a2, b2]

    component Face: PlayerView {
        frame: portrait; opens: true
        width: 92; height: 92; y: 16
        AvatarFrame { id: portrait; anchors.fill: parent; plateRoom: 102; label.shrinks: true }
    }
    component Fact: Stat { font: Theme.label; ink: Theme.ivory; tone: Theme.mist }
    Button {
        id: row
        x: 20; width: 680; height: 236
        onClicked: card.watchAsked()
        Plate {
            anchors.fill: parent
            radius: 36; color: row.pressed ? Theme.raised : Theme.card
            lower: row.pressed ? Theme.raised : Theme.cardEnd; edge: Theme.line; edgeWidth: 2
        }
        Face { id: a1; x: card.seats > 2 ? 24 : 76 }
        Face { id: a2; x: 128 }
        Face { id: b1; x: card.seats > 2 ? 460 : 512 }
        Face { id: b2; x: 564 }
        NumberLabel {
            x: 232; y: 22; width: 216; height: 76
            text: card.currentRound ? card.teamAscore + " : " + card.teamBscore : "–"
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.huge
        }
        Caption {
            active: card.currentRound > 0
            x: 240; y: 94; width: 200; height: 34
            en: "Hand " + card.currentRound; fa: "دور " + card.currentRound
            color: Theme.mist; font: Theme.note
        }
        Rows {
            x: Theme.from(24, width, 680); y: 172
            across: true; spacing: 22; mirrored: Language.farsi
            Fact { icon: "eye"; label.text: card.visitorCount }
            Fact { active: card.roomFee >= 0; icon: "ticket"; label.text: card.roomFee }
            Fact {
                active: !!card.yourPredictTeam
                icon: "trophy"; tone: Theme.saffron; label.text: card.yourPredictTeam
            }
            Icon { active: card.sarasNaras; name: "crown"; size: 38; tone: Theme.mist }
        }
        ActionButton {
            x: Theme.from(680 - width - 20, width, 680); y: 154; width: 190; height: 68
            face: Theme.turquoise; icon: "eye"
            en: "Watch"; fa: "تماشا"
            onClicked: card.watchAsked()
        }
        IconButton {
            active: card.adminBtn
            x: Theme.from(680 - 296, width, 680); y: 152
            icon: "pin"
            onClicked: card.OnClickPinLive()
        }
    }
}
