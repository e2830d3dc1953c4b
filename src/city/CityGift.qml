import QtQuick
import Tavirel

// What a visitor can give to the city's owner.
Sheet {
    en: "A gift for " + ownerName; fa: "هدیه‌ای برای " + ownerName
    sheetHeight: 514

    readonly property string ownerName: cityUi.ownerName

    Rows {
        x: 20; y: 0; across: true; spacing: 16; mirrored: Language.farsi
        Repeater {
            model: [5, 20, 100]
            Goods {
                required property int modelData
                width: 216; height: 250
                picture: "tokens/ticket"
                en: modelData + " tickets"; fa: modelData + " بلیت"
                price { currency: "ticket"; price: modelData }
                onClicked: cityUi.OnClickDonateItem(modelData)
                onPriceClicked: cityUi.OnClickDonateItem(modelData)
            }
        }
    }
    Caption {
        x: 20; y: 258; width: 680; height: 40
        readonly property string owned: Theme.grouped(cityUi.toGive)
        en: cityUi.toGive ? "You have " + owned
            + (cityUi.toGive === 1 ? " donation ticket" : " donation tickets")
            : "The shop sells donation tickets"
        fa: cityUi.toGive ? owned + " بلیت حامی داری" : "بلیت حامی را از فروشگاه بگیر"
        color: Theme.mist; maxLines: 1; font: Theme.label
    }
    ActionButton {
        x: Theme.from(20, width, 720); y: 318; width: 332; height: 88
        icon: "gift"
        en: "A souvenir"; fa: "یک سوغاتی"
        onClicked: cityUi.OnClickGiveSouvenir()
    }
    ActionButton {
        x: Theme.from(368, width, 720); y: 318; width: 332; height: 88
        face: Theme.turquoise
        en: "From your bag"; fa: "از کیسهٔ خودت"
        onClicked: cityUi.OnClickOpenSouvenirsForVisitor()
    }
}
