import QtQuick
import Tavirel

// What the creator and admins can do with a member.
Sheet {
    id: sheet
    sheetHeight: 190 + rows.height
    Component.onCompleted: clans.chosenMember = member

    ClanMemberObj {
        id: member
        basePlayer: look
        PlayerView { id: look; frame: portrait; name: title; badge: portrait.badge; opens: true }
    }
    AvatarFrame { id: portrait; x: Theme.from(30, width, 720); y: -6; width: 110; height: 110; plate: false }
    Caption {
        id: title
        x: Theme.from(160, 530, 720); y: 20; width: 530; height: 60
        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.heading
    }
    Rows {
        id: rows
        x: 20; y: 124; spacing: 10
        ServerSwitch {
            active: !member.creator
            icon: "star"
            en: "Admin"; fa: "مدیر اکیپ"; subEn: "Helps lead the clan"; subFa: "در ادارهٔ اکیپ کمک می‌کند"
            on: member.admin
            onAsked: member.admin ? clans.DisableAdmin() : clans.EnableAdmin()
        }
        ServerSwitch {
            active: !member.creator
            icon: "duel"
            en: "Fighter"; fa: "جنگجو"; subEn: "Can fight in clan wars"; subFa: "اجازهٔ شرکت در جنگ اکیپ‌ها"
            on: member.dueller
            onAsked: member.dueller ? clans.DisableDuelPermision() : clans.EnableDuelPermision()
        }
        ListRow {
            active: clans.mayReport
            width: 680
            icon: "clock"
            en: "Today's wars"; fa: "جنگ‌های امروز"
            onClicked: warReports.ShowDailyReport()
        }
        ListRow {
            active: clans.mayReport
            width: 680
            icon: "trophy"
            en: "This season's wars"; fa: "جنگ‌های این فصل"
            onClicked: warReports.ShowSeasonReport()
        }
        ListRow {
            active: !member.creator
            width: 680
            icon: "trash"
            en: "Remove from the clan"; fa: "اخراج از اکیپ"
            onClicked: clans.Kick()
        }
    }
}
