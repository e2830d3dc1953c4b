import QtQuick
import Tavirel

// Lets the clan's creator share out its prize.
Page {
    id: page
    readonly property bool rest: bank.remainCoinReward !== 0 || bank.remainTicketReward !== 0
    readonly property bool tooMuch: bank.remainCoinReward < 0 || bank.remainTicketReward < 0
    Component.onCompleted: bank.clanSeasonBankMembersGrid = rows
    en: "The clan's treasure"; fa: "گنج اکیپ"
    onBackAsked: clans.ShowClans()

    Plate {
        x: 20; y: 30; width: 680; height: 170
        radius: 44; color: Theme.paper; lower: Theme.paperEnd; shadow: 16
    }
    Picture {
        x: Theme.from(-20, width, 720); y: -50; width: 300; height: 300
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Picture { x: Theme.from(36, width, 720); y: 8; width: 180; height: 180; source: "treasures/coins5" }
    Caption {
        x: Theme.from(236, 440, 720); y: 44; width: 440; height: 46
        alignment: Theme.start | Qt.AlignVCenter
        en: page.tooMuch ? "That's too much" : page.rest ? "Left to share" : "All shared out"
        fa: page.tooMuch ? "بیشتر از گنج است" : page.rest ? "هنوز تقسیم نشده" : "همه تقسیم شد"
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.heading
    }
    Rows {
        x: Theme.from(232, width, 720); y: 108; across: true; spacing: 26; mirrored: Language.farsi
        Stat {
            icon: "coin"; font: Theme.heading; ink: bank.remainCoinReward < 0 ? Theme.pomegranate : Theme.ink
            label.text: Theme.grouped(bank.remainCoinReward)
        }
        Stat {
            icon: "ticket"; font: Theme.heading
            ink: bank.remainTicketReward < 0 ? Theme.pomegranate : Theme.ink
            label.text: Theme.grouped(bank.remainTicketReward)
        }
    }
    RowList {
        id: rows
        y: 214; height: page.height - 112 - 150 - y
        rowSize: 112
        row: Component {
            ClanSeasonBankMemberObj {
                id: member
                width: 720; height: 112
                basePlayer: look
                PlayerView {
                    id: look
                    frame: player.frame; name: player.name; badge: player.badge; opens: true
                }
                PlayerRow {
                    id: player
                    x: 20; height: 112; mine: member.mine
                    note {
                        shrinks: true
                        en: Theme.grouped(member.clanWarScore)
                            + (member.clanWarScore === 1 ? " cup, donated " : " cups, donated ")
                            + Theme.grouped(member.donate)
                        fa: Theme.grouped(member.clanWarScore) + " جام، هدیه " + Theme.grouped(member.donate)
                    }
                    onClicked: member.Select()
                    Stat {
                        icon: "coin"; ink: Theme.ivory; font: Theme.label
                        label.text: Theme.grouped(member.coin)
                    }
                    Stat {
                        icon: "ticket"; ink: Theme.ivory; font: Theme.label
                        label.text: Theme.grouped(member.ticket)
                    }
                }
            }
        }
    }
    ActionButton {
        x: 100; y: page.height - 112 - 136; width: 520; height: 112
        en: "Share it out"; fa: "بین همه تقسیم کن"
        onClicked: bank.SumbitAllRewards()
    }
}
