import QtQuick
import Tavirel

// Confirms a spectator's donation to the table.
PopupFrame {
    id: popup

    readonly property string token: spectators.isCoinDonation ? "tokens/coin" : "tokens/ticket"

    en: "For this table"; fa: "برای این میز"
    tone: Theme.violet
    panelHeight: 590

    Picture { x: 190; y: 10; width: 240; height: 240; source: "particles/glow"; tint: Theme.glow }
    Picture { x: 240; y: 24; width: 140; height: 140; source: popup.token }
    NumberLabel {
        y: 160; width: 620; height: 76
        text: Theme.grouped(spectators.donateAmount)
        alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.huge
    }
    Caption {
        x: 40; y: 238; width: 540; height: 40
        readonly property string share: Theme.grouped(spectators.donateShare)
        en: share + " for each player"; fa: "به هر بازیکن " + share + " می‌رسد"
        color: Theme.faded; font: Theme.label
    }
    Caption {
        active: spectators.donatePiggy > 0
        x: 40; y: 280; width: 540; height: 36
        en: "Your piggy bank gets " + spectators.donatePiggy
        fa: spectators.donatePiggy + " بلیت به قلک خودت می‌افتد"
        color: Theme.faded; font: Theme.note
    }
    ActionButton {
        x: 36; y: 332; width: 548; height: 116
        icon: "gift"
        en: "Give"; fa: "می‌دهم"
        onClicked: spectators.OnAcceptDonateBtn()
    }
}
