import QtQuick
import Tavirel

// A member's clan wars, today or this season.
PopupFrame {
    id: popup
    en: "Wars"; fa: "جنگ‌ها"
    panelHeight: 306 + rows.height
    Component.onCompleted: { warReports.reported = member; warReports.wars = rows }

    component Figure: SceneObject {
        property int number
        property alias en: label.en
        property alias fa: label.fa
        width: 132; height: 92
        NumberLabel {
            width: 132; height: 50
            text: Theme.grouped(parent.number)
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; font: Theme.title
        }
        Caption {
            id: label
            y: 50; width: 132; height: 34
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; maxLines: 1; font: Theme.small
        }
    }

    ClanMemberObj {
        id: member
        basePlayer: look
        PlayerView { id: look; frame: portrait; name: title; badge: portrait.badge }
    }
    AvatarFrame { id: portrait; x: Theme.from(36, width, 620); y: 34; width: 120; height: 120; plate: false }
    Caption {
        id: title
        x: Theme.from(176, 410, 620); y: 18; width: 410; height: 50
        alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
        font: Theme.row
    }
    Rows {
        x: Theme.from(176, width, 620); y: 76; across: true; spacing: 4; mirrored: Language.farsi
        Figure { number: warReports.warsWon; en: "Won"; fa: "برد" }
        Figure { number: warReports.warsLost; en: "Lost"; fa: "باخت" }
        Figure { number: warReports.warsCups; en: "Cups"; fa: "جام" }
    }
    RowList {
        id: rows
        x: 20; y: 186; width: 580; height: Math.min(694, wanted)
        rowSize: 128
        empty { light: true; icon: "duel"; en: "No wars"; fa: "جنگی نبوده" }
        row: Component {
            DuelHistory {
                id: war
                width: 580; height: 128
                Plate {
                    anchors.fill: parent
                    radius: 28
                    color: war.outcome === DuelHistory.Won ? "#D8EBCF"
                        : war.outcome === DuelHistory.Lost ? "#F3D2CF"
                        : Theme.sand
                }
                ClanBanner {
                    x: Theme.from(14, width, 580); y: 12; width: 66; height: 81
                    flag: war.player1ClanFlag; border: war.player1ClanBorder
                }
                ClanBanner {
                    x: Theme.from(500, width, 580); y: 12; width: 66; height: 81
                    flag: war.player2ClanFlag; border: war.player2ClanBorder
                }
                Caption {
                    x: Theme.from(88, 140, 580); y: 14; width: 140; height: 64
                    text: war.player1Name
                    color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.note
                }
                Caption {
                    x: Theme.from(352, 140, 580); y: 14; width: 140; height: 64
                    text: war.player2Name
                    color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.note
                }
                NumberLabel {
                    x: 230; y: 18; width: 120; height: 56
                    text: Language.farsi ? war.player2Score + " : " + war.player1Score
                        : war.player1Score + " : " + war.player2Score
                    alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.title
                }
                Caption {
                    x: 90; y: 78; width: 400; height: 36
                    en: [
                        war.outcome === DuelHistory.Won ? "Won"
                            : war.outcome === DuelHistory.Lost ? "Lost" : "A draw",
                        war.mercy ? "no cups taken" : "",
                        war.booster ? "counted double" : ""
                    ].filter(part => part).join(", ")
                    fa: [
                        war.outcome === DuelHistory.Won ? "برد"
                            : war.outcome === DuelHistory.Lost ? "باخت" : "مساوی",
                        war.mercy ? "جامی کم نشد" : "",
                        war.booster ? "دوبرابر شد" : ""
                    ].filter(part => part).join("، ")
                    color: Theme.faded; maxLines: 1; font: Theme.note
                }
            }
        }
    }
}
