import QtQuick
import Tavirel

// A button with a price in coins, tickets or money, whose currency is part of the texts.
//     PriceButton { currency: "coin"; price: "1,200"; before: "2,000"; discount: "40%" }
ActionButton {
    id: button

    property string price
    property string before // the price without a discount
    property string currency // "coin", "ticket", or money
    property string discount
    property bool soldOut: false

    width: 264; height: 96
    usable: !soldOut
    icon: price && !soldOut ? currency : ""; token: true
    en: soldOut ? "Sold out" : price || "Free"
    fa: soldOut ? "تمام شد" : price || "رایگان"
    subEn: soldOut ? "" : before; subFa: subEn

    Rectangle { // strikes out the old price
        parent: button.subLabel
        visible: !!button.before
        anchors.centerIn: parent
        width: parent.implicitWidth + 10; height: 3
        rotation: -5
        color: Theme.pomegranate
    }
    SceneObject {
        active: !!button.discount && !button.soldOut
        x: Theme.from(button.width - 46, width, button.width); y: -18
        width: 84; height: 42
        rotation: Language.farsi ? -7 : 7
        Plate {
            anchors.fill: parent
            radius: 16; color: Qt.lighter(Theme.pomegranate, 1.2); lower: Theme.pomegranate; shadow: 5
        }
        Caption {
            anchors.fill: parent
            en: "-" + button.discount; fa: button.discount + "-"
            font: Theme.label
        }
    }
}
