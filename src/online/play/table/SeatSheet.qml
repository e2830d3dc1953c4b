import QtQuick
import Tavirel

// What the player can do about another one at his table.
Sheet {
    id: sheet

    readonly property int seat: leader.askedSeat

    sheetHeight: 420
    en: leader.askedName; fa: leader.askedName
    component Choice: ListRow { x: 20; width: 680 }
    Choice { y: 4; icon: "friends"; en: "Ask to be friends"; fa: "درخواست دوستی"; onClicked: { sheet.closeAsked(); leader.SendFriendRequest(sheet.seat) } }
    Choice { y: 112; icon: "clock"; en: "Plays too slowly"; fa: "دیر ورق می‌اندازد"; onClicked: { sheet.closeAsked(); leader.ReportUser(sheet.seat) } }
    Choice { y: 220; icon: "person"; en: "See the profile"; fa: "دیدن پروفایل"; onClicked: { sheet.closeAsked(); leader.ShowProfile(sheet.seat) } }
}
