import QtQuick
import Tavirel

// The player's friends, and friend requests.
Page {
    id: page

    property int tab: 0

    Component.onCompleted: {
        friends.friendsController = friendList
        friends.friendRequestsController = requestList
        friends.input = box.field
        friends.errorTxt = answer
        friends.refreshList = refresh
    }
    en: "Friends"; fa: "دوستان"
    tools: [
        IconButton { active: everybody.canChat; icon: "chat"; onClicked: everybody.OpenGlobalChat() },
        IconButton { id: refresh; icon: "retry"; onClicked: friends.ManualRefreshList() }
    ]

    FriendsPanelUIHelper { id: everybody }

    component Friend: UiFriendRequest {
        id: cell
        width: 720; height: 116
        basePlayer: look; lastMessageText: player.note; newMessageObj: news; sendNotificationBtn: play
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge; opens: true }
        PlayerRow {
            id: player
            x: 20
            favorite: cell.favorite
            onClicked: cell.OnClickOpenSetting()
            IconButton {
                width: 76; height: 76
                icon: "chat"
                onClicked: cell.OnClickChat()
                Badge { id: news; active: false; x: 58; y: -6 }
            }
            ActionButton {
                id: play
                width: 136; height: 80
                en: "Play"; fa: "بازی"
                face: Theme.turquoise
                onClicked: cell.SendNotifMessage()
            }
        }
    }
    component Request: UiFriendRequest {
        id: cell
        width: 720; height: 116
        basePlayer: look
        PlayerView { id: look; frame: player.frame; name: player.name; badge: player.badge; opens: true }
        PlayerRow {
            id: player
            x: 20
            note { en: "Wants to be your friend"; fa: "می‌خواهد دوستت باشد" }
            onClicked: cell.OnClickOpenSetting()
            IconButton {
                width: 76; height: 76
                icon: "check"; face: Theme.turquoise
                onClicked: cell.AcceptRequest()
            }
            IconButton {
                width: 76; height: 76
                icon: "close"; face: Theme.pomegranate
                onClicked: cell.RejectRequest()
            }
        }
    }

    Tabs {
        x: 20; y: 18
        names: [
            { en: "Friends", fa: "دوستان" },
            { en: "Requests", fa: "درخواست‌ها", badge: friends.newRequest || "" }
        ]
        chosen: page.tab
        onPicked: index => page.tab = index
    }
    InputBox {
        id: box
        x: Theme.from(20, width, 720); y: 112; width: 584
        icon: "search"
        hintEn: "A friend's ID"; hintFa: "شناسهٔ دوستت"
        field.allowed: "0-9۰-۹"
        onSubmitted: friends.SendRequest()
    }
    IconButton {
        x: Theme.from(616, width, 720); y: 112; width: 84; height: 84
        icon: "plus"; face: Theme.turquoise
        onClicked: friends.SendRequest()
    }
    Caption {
        id: answer; active: !!text
        x: 30; y: 200; width: 660; height: 36
        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.note
    }

    RowList {
        id: friendList
        onRetryAsked: friends.Refresh()
        active: page.tab === 0
        y: answer.active ? 240 : 204; height: page.height - 112 - y
        empty {
            icon: "friends"
            en: "No friends yet"; fa: "هنوز دوستی نداری"
            subEn: "Add friends by their ID. Yours is in your account."
            subFa: "با شناسه پیدایشان کن.\nشناسهٔ خودت در حسابت است."
        }
        row: Component { Friend { } }
    }
    RowList {
        id: requestList
        onRetryAsked: friends.Refresh()
        active: page.tab === 1
        y: friendList.y; height: friendList.height
        empty { icon: "person"; en: "No requests"; fa: "کسی منتظر نیست" }
        row: Component { Request { } }
    }
}
