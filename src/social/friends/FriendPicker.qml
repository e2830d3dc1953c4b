import QtQuick
import Tavirel

// Chooses a favourite friend to invite, or to send something to.
Sheet {
    id: sheet
    sheetHeight: list.height + (canCall ? 230 : 100)
    Component.onCompleted: friends.pickerList = list
    en: friends.pickFor === "game" ? "Who's playing with you?" : "Who's it for?"
    fa: friends.pickFor === "game" ? "با کی بازی می‌کنی؟" : "برای کی؟"

    component Choice: UiFriendRequest {
        id: cell
        width: 720; height: 116
        basePlayer: look; lockTimer: locked; timer: clock
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge; opens: true }
        PlayerRow {
            id: player
            x: 20
            SceneObject {
                id: locked; active: false
                width: 180; height: 80
                Countdown {
                    id: clock
                    anchors.fill: parent
                    alignment: Qt.AlignCenter; color: Theme.mist; font: Theme.label
                }
            }
            ActionButton {
                active: !locked.active
                width: 180; height: 80; face: Theme.turquoise
                en: friends.pickFor === "game" ? "Invite" : "Give"
                fa: friends.pickFor === "game" ? "دعوت کن" : "بده"
                onClicked: friends.pickFor === "game" ? cell.SendMapNotif()
                    : friends.pickFor === "gift" ? cell.SendGift()
                    : cell.SendAvatar()
            }
        }
    }
    readonly property bool canCall: friends.pickFor === "game" && friends.callPrice >= 0
    RowList {
        id: list
        height: Math.min(sheet.canCall ? 590 : 720, wanted)
        empty {
            icon: "star"
            en: "No favourite friends"; fa: "دوست ویژه‌ای نداری"
            subEn: "Open a friend's card and mark them as a favourite."
            subFa: "کارت دوستت را باز کن و او را دوست ویژه کن."
        }
        row: Component { Choice { } }
    }
    ActionButton {
        active: sheet.canCall
        anchors.horizontalCenter: parent.horizontalCenter
        y: list.height + 16; width: 640; height: 104; face: Theme.turquoise
        usable: friends.mayCall
        en: "Invite players in the chat"; fa: "در گفتگو صدا بزن"
        subEn: friends.callPrice ? "for " + friends.callPrice
            + (friends.callPrice === 1 ? " ticket" : " tickets")
            : "for free"
        subFa: friends.callPrice ? "با " + friends.callPrice + " بلیت" : "رایگان"
        onClicked: friends.CallPlayersInChat()
    }
}
