import QtQuick
import Tavirel

// What the best clans of the season win.
ListPage {
    Component.onCompleted: season.rewardsGrid = rows
    en: "Prizes of the season"; fa: "جوایز فصل"
    onBackAsked: clans.ShowClans()
    rows.rowSize: 140
    rows.empty { icon: "trophy"; en: "No prizes now"; fa: "فعلاً جایزه‌ای نیست" }
    rows.row: Component {
        ClanRewardsObj {
            id: prize
            width: 720; height: 140
            Plate { x: 20; width: 680; height: 140; radius: 34; color: prize.place < 4 ? "#D9506A" : "#123F40"; lower: prize.place < 4 ? "#5E1530" : "#0B3132"; edge: prize.place > 0 && prize.place < 4 ? ["#F4B63F", "#B9C9CB", "#D08B54"][prize.place - 1] : Theme.line; edgeWidth: 3 }
            Picture { active: prize.place < 4; x: Theme.from(36, width, 720); y: 30; width: 80; height: 80; source: active ? "ui/medal" + prize.place : "" }
            NumberLabel { x: Theme.from(36, 80, 720); y: prize.place < 4 ? 6 : 0; width: 80; height: 140; text: prize.place; alignment: Qt.AlignCenter; color: prize.place < 4 ? Theme.ink : Theme.mist; font { pixelSize: 32; weight: Font.Black } }
            Say { x: Theme.from(136, 430, 720); y: 18; width: 430; height: 46; alignment: Theme.start | Qt.AlignVCenter; en: prize.titleTextEn; fa: prize.titleTextFa; maxLines: 1; smallest: 22; font { pixelSize: 29; weight: Font.ExtraBold } }
            Rows {
                x: Theme.from(132, width, 720); y: 72; across: true; spacing: 20; mirrored: Language.farsi
                Stat { icon: "coin"; ink: Theme.ivory; size: 27; label.text: prize.coin.toLocaleString(Qt.locale("en_US"), "f", 0) }
                Stat { icon: "ticket"; ink: Theme.ivory; size: 27; label.text: prize.ticket.toLocaleString(Qt.locale("en_US"), "f", 0) }
            }
            Picture { active: !!prize.cup; x: Theme.from(590, width, 720); y: 24; width: 92; height: 92; source: prize.cup }
        }
    }
}
