import QtQuick
import Tavirel

// The open rooms of a map, and the button to open another one.
ListPage {
    id: page

    Component.onCompleted: roomList.rooms = rows
    en: roomList.nameEn; fa: roomList.nameFa
    costs: true
    onBackAsked: ui.OpenPanel(lobbyPage)

    tabs.names: roomList.hasVisitorWarning
        ? [{ en: "Sit down", fa: "بنشین و بازی کن" }, { en: "Watch", fa: "تماشا کن" }]
        : []
    tabs.chosen: roomList.isVisitor ? 1 : 0
    onPicked: tab => roomList.OnClickVipRoomList(tab === 1)

    rows { rowSize: roomList.isVisitor ? 236 : 176; height: page.height - 112 - 170 - rows.y }
    rows.empty {
        icon: "friends"
        en: roomList.isVisitor ? "No live games right now" : "No open tables yet"
        fa: roomList.isVisitor ? "الان بازی زنده‌ای نیست" : "هنوز میزی باز نیست"
        subEn: roomList.isVisitor ? "" : "Open the first one: others will see it here."
        subFa: roomList.isVisitor ? "" : "اولین میز را تو باز کن تا دیگران ببینند."
    }
    rows.row: roomList.isVisitor ? live : open
    Component { id: live; LiveRoomCard { onWatchAsked: JoinRoom() } }
    Component {
        id: open
        VIP_Room {
            id: room
            width: 720; height: 176
            players: [first, second, third, fourth]

            component Face: PlayerView {
                property int place
                frame: portrait; opens: true
                creatorIcon: crown
                width: 74; height: 74
                x: Theme.from(20 + place * 84, width, 680); y: 82
                AvatarFrame { id: portrait; anchors.fill: parent; plate: false }
                Picture {
                    id: crown; active: false
                    x: 46; y: -12; width: 34; height: 34; rotation: 22
                    source: "tokens/crown"
                }
            }
            component Fact: Row {
                property alias icon: mark.source
                property alias text: label.text
                spacing: 6; height: 40
                layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
                Picture { id: mark; anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32 }
                NumberLabel {
                    id: label
                    height: 40
                    alignment: Qt.AlignVCenter; color: Theme.ivory; font: Theme.label
                }
            }
            Button {
                id: row
                x: 20; width: 680; height: 176
                onClicked: room.JoinRoom()
                Plate {
                    anchors.fill: parent
                    radius: 34; color: row.pressed ? Theme.raised : Theme.card
                    lower: row.pressed ? Theme.raised : Theme.cardEnd; edge: Theme.line; edgeWidth: 2
                }
                Picture {
                    active: room.isLock
                    x: Theme.from(24, width, 680); y: 24; width: 34; height: 34
                    source: "icons/lock"; tint: Theme.saffron
                }
                Caption {
                    x: Theme.from(room.isLock ? 68 : 24, width, 680); y: 16; width: 400; height: 50
                    text: room.roomName
                    alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.row
                }
                Rows {
                    x: Theme.from(680 - width - 22, width, 680); y: 20
                    across: true; mirrored: Language.farsi; spacing: 18
                    SceneObject {
                        active: room.round > 0
                        width: hand.implicitWidth; height: 40
                        Caption {
                            id: hand
                            width: implicitWidth; height: 40
                            en: "Hand " + room.round; fa: "دور " + room.round
                            color: Theme.mist; font: Theme.note
                        }
                    }
                    SceneObject {
                        width: stake.width; height: 40
                        Fact { id: stake; icon: "tokens/ticket"; text: room.fee }
                    }
                    SceneObject {
                        width: people.width; height: 40
                        Fact { id: people; icon: "icons/friends"; text: room.playerCount + "/" + room.seats }
                    }
                }
                Rows { // the room's rules
                    x: Theme.from(370, width, 680); y: 100; across: true; mirrored: Language.farsi; spacing: 8
                    Icon { active: room.haveVoice; name: "mic"; size: 36; tone: Theme.mist }
                    Icon { active: room.haveSarasNaras; name: "crown"; size: 36; tone: Theme.mist }
                }
                Face { id: first; place: 0 } Face { id: second; place: 1 } Face { id: third; place: 2 }
                Face { id: fourth; place: 3 }
                ActionButton {
                    x: Theme.from(680 - width - 20, width, 680); y: 78; width: 190; height: 80
                    face: Theme.turquoise
                    en: room.isOwnGame ? "Come back" : room.round ? "Watch" : "Sit down"
                    fa: room.isOwnGame ? "برگرد" : room.round ? "تماشا" : "بنشین"
                    onClicked: room.JoinRoom()
                }
            }
        }
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: page.height - 112 - 142
        across: true; mirrored: Language.farsi; spacing: 16
        IconButton {
            width: 112; height: 112
            icon: "retry"; usable: lobby.canRefresh
            onClicked: lobby.UpdateRoomList()
        }
        IconButton {
            active: lobby.hasLiveRooms
            width: 112; height: 112
            icon: "video"
            onClicked: lobby.GoToCinemaFromVipLobby()
        }
        ActionButton {
            width: lobby.hasLiveRooms ? 412 : 540; height: 112
            en: "Open my own table"; fa: "میز خودم را باز می‌کنم"
            onClicked: lobby.OpenCreateRoomPanel()
        }
    }
}
