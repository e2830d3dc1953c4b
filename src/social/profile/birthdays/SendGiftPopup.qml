import QtQuick
import Tavirel

// Sends donation tickets or coins to another player.
PopupFrame {
    id: popup

    Component.onCompleted: {
        birthdays.sendGiftPanelBasePlayer = look
        birthdays.birthDayDonateItems = [fewTickets, tickets, manyTickets, fewCoins, coins, manyCoins]
        birthdays.sendGiftInputField = words.field
    }
    en: birthdays.celebrates ? "A birthday gift" : "A gift"; fa: birthdays.celebrates ? "هدیهٔ تولد" : "هدیه"
    tone: Theme.pomegranateDeep
    panelHeight: 908

    component Amount: BirthDayDonateItem {
        id: item
        width: 172; height: 112
        Plate {
            anchors.fill: parent
            radius: 28; color: item.selected ? Theme.glow : item.pressed ? Theme.sandDeep : Theme.sand
            edge: item.selected ? Theme.saffron : "transparent"; edgeWidth: item.selected ? 5 : 0
        }
        Picture {
            x: 58; y: 8; width: 56; height: 56
            source: item.coins ? "tokens/coin" : "tokens/ticket"; opacity: item.usable ? 1 : 0.45
        }
        NumberLabel {
            x: 8; y: 62; width: 156; height: 44
            text: Theme.grouped(item.amount)
            alignment: Qt.AlignCenter; color: item.usable ? Theme.ink : Theme.pomegranate; maxLines: 1
            shrinks: true; font: Theme.row
        }
    }
    component Left: Caption {
        x: 40; width: 540; height: 38
        alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; maxLines: 1; shrinks: true
        font: Theme.note
    }

    Plate { x: 38; y: 22; width: 544; height: 132; radius: 34; color: Theme.sand }
    AvatarFrame { id: portrait; x: Theme.from(52, width, 620); y: 34; width: 108; height: 108; plate: false }
    PlayerView { id: look; frame: portrait; name: title }
    Caption {
        id: title
        x: Theme.from(176, width, 620); y: 36; width: 392; height: 50
        alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
        font: Theme.heading
    }
    Caption {
        x: Theme.from(176, width, 620); y: 82; width: 392; height: 60
        alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; maxLines: 2; shrinks: true
        font: Theme.note
        en: birthdays.celebrates ? "Make their day a little better."
            : "It goes to their inbox, with your name on it."
        fa: birthdays.celebrates ? "این روز را قشنگ‌تر کن." : "با نام تو در نامه‌هایش می‌ماند."
    }

    Left {
        y: 166
        en: "Your donation tickets: " + birthdays.donateTicketAmount
        fa: "بلیت‌های حامی تو: " + birthdays.donateTicketAmount
    }
    Rows {
        x: 38; y: 206; across: true; spacing: 14; mirrored: Language.farsi
        Amount { id: fewTickets; index: 1; amount: 10 }
        Amount { id: tickets; index: 2; amount: 50 }
        Amount { id: manyTickets; index: 3; amount: 200 }
    }
    Left {
        y: 330
        en: "Your donation coins: " + birthdays.donateCoinAmount
        fa: "سکه‌های حامی تو: " + birthdays.donateCoinAmount
    }
    Rows {
        x: 38; y: 370; across: true; spacing: 14; mirrored: Language.farsi
        Amount { id: fewCoins; coins: true; index: 4; amount: 1000 }
        Amount { id: coins; coins: true; index: 5; amount: 5000 }
        Amount { id: manyCoins; coins: true; index: 6; amount: 20000 }
    }
    InputBox {
        id: words
        x: 38; y: 504; width: 544
        lines: 2; most: 100
        hintEn: "A few words to go with it"; hintFa: "چند کلمه همراهش"
    }
    ActionButton {
        x: Theme.from(38, width, 620); y: 682; width: 384; height: 100
        icon: "gift"
        en: "Send"; fa: "بفرست"
        onClicked: birthdays.OnClickSendBirthDayGift()
    }
    ActionButton {
        x: Theme.from(436, width, 620); y: 682; width: 146; height: 100
        face: Theme.turquoise; icon: "city"
        onClicked: birthdays.OnClickOpenSouvenirPanel()
    }
}
