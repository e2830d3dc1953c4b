import QtQuick
import Tavirel

// The season's prizes for the best clans.
ListPage {
    Component.onCompleted: season.rewardsGrid = rows
    en: "Season prizes"; fa: "جوایز فصل"
    onBackAsked: clans.ShowClans()
    rows.rowSize: 186
    rows.empty { icon: "trophy"; en: "No prizes right now"; fa: "فعلاً جایزه‌ای نیست" }
    rows.row: Component {
        ClanRewardsObj {
            id: prize
            readonly property bool best: place < 4
            width: 720; height: 186
            Plate {
                x: 20; width: 680; height: 186
                radius: 42; color: prize.best ? Theme.pomegranate : Theme.card
                lower: prize.best ? Theme.pomegranateDeep : Theme.cardEnd
                edge: Theme.medals[prize.place - 1] ?? Theme.line; edgeWidth: 3
                shadow: 10
            }
            Picture {
                active: prize.best
                x: Theme.from(34, width, 720); y: 36; width: 110; height: 110
                source: active ? "ui/medal" + prize.place : ""
            }
            NumberLabel {
                x: Theme.from(34, 110, 720); y: prize.best ? 8 : 0; width: 110; height: 186
                text: prize.place
                alignment: Qt.AlignCenter; color: prize.best ? Theme.ink : Theme.mist; font: Theme.large
            }
            Caption {
                x: Theme.from(162, 360, 720); y: 30; width: 360; height: 54
                alignment: Theme.start | Qt.AlignVCenter
                en: prize.titleTextEn; fa: prize.titleTextFa
                maxLines: 1; shrinks: true; font: Theme.row
            }
            Rows {
                x: Theme.from(158, width, 720); y: 98; across: true; spacing: 18; mirrored: Language.farsi
                Stat {
                    icon: "coin"; ink: Theme.ivory; font: Theme.row
                    label.text: Theme.grouped(prize.coin)
                }
                Stat {
                    icon: "ticket"; ink: Theme.ivory; font: Theme.row
                    label.text: Theme.grouped(prize.ticket)
                }
            }
            Picture {
                active: prize.best
                x: Theme.from(500, width, 720); width: 186; height: 186
                source: "particles/glow"; tint: Theme.glow; opacity: 0.9
            }
            Picture {
                x: Theme.from(516, width, 720); y: 10; width: 164; height: 164
                source: prize.cup || "treasures/coins2"
            }
        }
    }
}
