import QtQuick
import Tavirel

// Actions for another player at the table.
Sheet {
    id: sheet

    readonly property int seat: leader.askedSeat

    sheetHeight: 120 + rows.height
    en: leader.askedName; fa: leader.askedName
    component Choice: ListRow { width: 680 }
    Rows {
        id: rows
        x: 20; y: 4; spacing: 4
        Choice {
            icon: "friends"
            en: "Add friend"; fa: "درخواست دوستی"
            onClicked: { sheet.closeAsked(); leader.SendFriendRequest(sheet.seat) }
        }
        Choice {
            icon: "clock"
            en: "Plays too slowly"; fa: "دیر بازی می‌کند"
            onClicked: { sheet.closeAsked(); leader.ReportUser(sheet.seat) }
        }
        Choice {
            icon: "person"
            en: "View profile"; fa: "دیدن پروفایل"
            onClicked: { sheet.closeAsked(); leader.ShowProfile(sheet.seat) }
        }
        Choice {
            active: gameVoice.askedCanBeHeard
            icon: gameVoice.askedIsMuted ? "mic" : "micoff"
            en: gameVoice.askedIsMuted ? "Unmute" : "Mute"
            fa: gameVoice.askedIsMuted ? "دوباره شنیدن صدا" : "قطع صدایش برای من"
            onClicked: { sheet.closeAsked(); gameVoice.MuteAsked() }
        }
        Choice {
            active: gameVoice.askedHasSpoken
            icon: "flag"
            en: "Report voice chat"; fa: "گزارش صحبت‌هایش"
            onClicked: { sheet.closeAsked(); gameVoice.ReportAsked() }
        }
    }
}
