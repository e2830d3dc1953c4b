import QtQuick
import Tavirel

// What can be done with a message.
Sheet {
    id: sheet

    readonly property int lines: [answer, privately, pack, report, remove, pin, vote, video]
        .filter(row => row.active).length

    sheetHeight: 40 + (reactions.active ? 110 : 0) + (stickers.active ? 124 : 0) + lines * 96 + 30

    Rows {
        id: reactions
        active: options.canReply
        x: (720 - width) / 2; across: true; spacing: 26
        component Face: Button {
            property string picture
            property int reaction
            width: 90; height: 90
            onClicked: options.React(reaction)
            Plate { anchors.fill: parent; radius: 45; color: Theme.raised; opacity: parent.pressed ? 0.6 : 1 }
            Picture { anchors.centerIn: parent; width: 64; height: 64; source: parent.picture }
        }
        Face { reaction: 1; picture: "reactions/love" }
        Face { reaction: 2; picture: "reactions/like" }
        Face { reaction: 3; picture: "reactions/dislike" }
        Face { reaction: 4; picture: "reactions/question" }
        Face { reaction: 5; picture: "reactions/wow" }
    }
    Rows { // for a quick reply
        id: stickers
        active: options.favorites.length > 0
        x: (720 - width) / 2; y: 104; across: true; mirrored: Language.farsi; spacing: 14
        component Favorite: Button {
            id: favorite
            property int place
            active: options.favorites.length > place
            width: 112; height: 112
            onClicked: options.AnswerWithFavorite(place)
            Picture {
                anchors.fill: parent
                source: options.favorites[favorite.place] || ""; scale: favorite.pressed ? 1.1 : 1
            }
        }
        Favorite { place: 0 } Favorite { place: 1 } Favorite { place: 2 } Favorite { place: 3 }
        Favorite { place: 4 }
    }
    Rows {
        x: 40; y: (reactions.active ? 110 : 0) + (stickers.active ? 124 : 0); spacing: 12
        ListRow {
            id: answer
            height: 84
            active: options.canReply
            icon: "reply"
            en: "Reply"; fa: "پاسخ"
            onClicked: options.Replay()
        }
        ListRow {
            id: privately
            height: 84
            active: options.canReplyPrivately
            icon: "lock"
            en: "Reply privately"; fa: "پاسخ خصوصی"
            onClicked: options.PrivateChat()
        }
        ListRow {
            id: pack
            height: 84
            active: options.hasSticker
            icon: "smile"
            en: "More from this pack"; fa: "استیکرهای بیشتر"
            onClicked: options.GoToSticker()
        }
        ListRow {
            id: report
            height: 84
            active: options.canReport
            icon: "flag"
            en: "Report"; fa: "گزارش تخلف"
            onClicked: options.Report()
        }
        ListRow {
            id: remove
            height: 84
            active: options.canManage
            icon: "trash"
            en: "Remove"; fa: "پاک کردن"
            onClicked: options.Remove()
        }
        ListRow {
            id: pin
            height: 84
            active: options.canPin
            icon: "pin"
            en: "Pin"; fa: "سنجاق کردن"
            onClicked: options.Pin("")
        }
        ListRow {
            id: vote
            height: 84
            active: options.canPin
            icon: "check"
            en: "Pin with a vote"; fa: "سنجاق برای رأی‌گیری"
            onClicked: options.Pin("vote")
        }
        ListRow {
            id: video
            height: 84
            active: options.canPin
            icon: "video"
            en: "Pin with the video"; fa: "سنجاق با ویدیو"
            onClicked: options.Pin("video")
        }
    }
}
