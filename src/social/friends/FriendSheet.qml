import QtQuick
import Tavirel

// What can be done with a friend, or with a player who has sent a request.
Sheet {
    id: sheet
    sheetHeight: 190 + rows.height
    Component.onCompleted: friends.chosen = cell

    UiFriendRequest {
        id: cell
        basePlayer: look
        PlayerView { id: look; frame: portrait; name: title; opens: true }
    }
    AvatarFrame { id: portrait; x: Theme.from(30, width, 720); y: -6; width: 110; height: 110; plate: false }
    Caption {
        id: title
        x: Theme.from(160, 530, 720); y: 6; width: 530; height: 50
        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.heading
    }
    Caption {
        x: Theme.from(160, 530, 720); y: 54; width: 530; height: 38
        alignment: Theme.start | Qt.AlignVCenter
        en: cell.clientId; fa: en
        color: Theme.mist; font: Theme.note
    }
    Rows {
        id: rows
        x: 20; y: 124; spacing: 10
        SwitchRow {
            active: !cell.asks
            width: 680
            icon: "star"
            en: "Favourite"; fa: "دوست ویژه"; subEn: "Listed first, and can be invited to your table"
            subFa: "بالای فهرست است و می‌توانی سر میز دعوتش کنی"
            toggle.on: cell.favorite; toggle.onClicked: cell.FavoriteOffOn()
        }
        SwitchRow {
            active: !cell.asks
            width: 680
            icon: "bell"
            en: "Notifications"; fa: "اعلان‌ها"; subEn: "Invitations and news from this friend"
            subFa: "دعوت‌ها و خبرهای این دوست"
            toggle.on: cell.heard; toggle.onClicked: cell.NotifOffOn()
        }
        ListRow { width: 680; icon: "person"; en: "Profile"; fa: "پروفایل"; onClicked: cell.ShowProfile() }
        ListRow {
            active: !cell.asks
            width: 680
            icon: "trash"
            en: "Remove friend"; fa: "پایان دوستی"
            onClicked: cell.DeleteFriends()
        }
        ListRow { width: 680; icon: "close"; en: "Block"; fa: "مسدود کن"; onClicked: cell.Block() }
    }
}
