import QtQuick
import Tavirel

// Creates a gift card, with a preview of its contents.
Page {
    id: page

    readonly property var steppers: [coins, tickets, days]

    en: "Gift card"; fa: "کارت هدیه"
    onVisibleChanged: if (visible) steppers.forEach(each => each.amount.SetValue(0))

    component Part: SceneObject {
        id: part
        property int kind
        property alias icon: token.source
        property alias en: name.en
        property alias fa: name.fa
        property alias amount: number
        readonly property string price: card.prices[kind] || "0"
        readonly property int discount: card.discounts[kind] || 0
        width: 640; height: 116
        Picture { id: token; x: Theme.from(16, width, 640); y: 24; width: 66; height: 66 }
        Caption {
            id: name
            x: Theme.from(96, 190, 640); y: 18; width: 190; height: 42
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
            font: Theme.row
        }
        Caption {
            x: Theme.from(96, 200, 640); y: 58; width: 200; height: 34
            alignment: Theme.start | Qt.AlignVCenter
            en: part.price + " Toman"; fa: part.price + " تومان"
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
        }
        Stepper {
            id: number
            x: Theme.from(300, width, 640); y: 12; width: 330
            onValueChanged: card.SetCount(part.kind, value)
        }
        SceneObject {
            active: part.discount > 0
            x: Theme.from(222, width, 640); y: 2; width: 76; height: 36; rotation: Language.farsi ? -6 : 6
            Plate { anchors.fill: parent; radius: 14; color: Theme.pomegranate }
            Caption {
                anchors.fill: parent
                en: "-" + part.discount + "%"; fa: part.discount + "%-"
                font: Theme.small
            }
        }
    }

    Picture {
        x: -90; y: -230; width: 900; height: 900
        source: "particles/glow"; tint: Theme.glow; opacity: 0.4
    }
    SceneObject {
        x: 90; y: 34; width: 540; height: 344; rotation: -3
        Picture { anchors.fill: parent; source: "treasures/card" }
        NumberLabel {
            x: 42; y: 174; width: 126; height: 44
            text: Theme.grouped(coins.amount.value)
            alignment: Qt.AlignCenter; color: Theme.glow; maxLines: 1; shrinks: true; font: Theme.heading
        }
        NumberLabel {
            x: 168; y: 174; width: 126; height: 44
            text: Theme.grouped(tickets.amount.value)
            alignment: Qt.AlignCenter; color: "#D6F4FF"; maxLines: 1; shrinks: true; font: Theme.heading
        }
        Caption {
            active: days.amount.value > 0
            x: 300; y: 174; width: 170; height: 44
            en: "VIP+ " + days.amount.value; fa: en
            color: Theme.glow; maxLines: 1; shrinks: true; font: Theme.row
        }
        Caption {
            x: 40; y: 280; width: 300; height: 40
            alignment: Qt.AlignLeft | Qt.AlignVCenter
            en: "From " + card.buyer; fa: "از طرف " + card.buyer
            maxLines: 1; shrinks: true; font: Theme.label
        }
    }

    Panel { x: 20; y: 408; width: 680; height: 486; light: true }
    Rows {
        x: 40; y: 422; spacing: 0
        Part {
            id: coins
            kind: 0; icon: "tokens/coin"
            en: "Coins"; fa: "سکه"
            amount { to: 500000; steps: [5000]; step: 5000 }
        }
        Part {
            id: tickets
            kind: 1; icon: "tokens/ticket"
            en: "Tickets"; fa: "بلیت"
            amount { to: 5000; steps: [10]; step: 10 }
        }
        Part {
            id: days
            kind: 2; icon: "badges/vip_plus"
            en: "VIP+ days"; fa: "روز VIP+"
            amount { to: 365; steps: [5]; step: 5 }
        }
    }
    SwitchRow {
        active: !card.isFromProfile
        x: 40; y: 776; width: 640
        light: true; icon: "clan"
        en: "For my whole clan"; fa: "برای همهٔ اکیپ"; subEn: "One code for everyone"; subFa: "یک کد برای همه"
        toggle.on: card.isClanGift
        onClicked: card.GiftForClan()
    }

    ListRow {
        active: !!card.lastCode && !card.isFromProfile
        x: 20; y: 912; width: 680; icon: "copy"
        label.text: card.lastCode
        subEn: "Your last card, not opened yet"; subFa: "آخرین کارت تو، هنوز باز نشده"
        onClicked: card.CopyCode()
        Rows {
            across: true; spacing: 12; mirrored: Language.farsi
            IconButton { width: 74; height: 74; icon: "friends"; onClicked: card.SendGift() }
            ActionButton {
                width: 190; height: 74
                face: Theme.turquoise
                en: "For me"; fa: "برای خودم"
                onClicked: card.GetGiftCardMyselft()
            }
        }
    }
    Caption {
        x: Theme.from(34, 230, 720); y: 1040 + page.spare; width: 230; height: 36
        alignment: Theme.start | Qt.AlignVCenter
        en: "Total"; fa: "روی هم"
        color: Theme.mist; font: Theme.label
    }
    Caption {
        x: Theme.from(34, 240, 720); y: 1072 + page.spare; width: 240; height: 56
        alignment: Theme.start | Qt.AlignVCenter
        en: card.sum + " Toman"; fa: card.sum + " تومان"
        maxLines: 1; shrinks: true; font: Theme.title
    }
    ActionButton {
        x: Theme.from(280, width, 720); y: 1030 + page.spare; width: 420; height: 116
        icon: "gift"
        en: "Make the card"; fa: "کارت را بساز"
        usable: card.sum !== "0"
        onClicked: card.Buy()
    }
}
