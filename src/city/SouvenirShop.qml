import QtQuick
import Tavirel

// Sells souvenirs for the player's own city, or as presents. Each has a limited number of copies.
ListPage {
    id: page

    Component.onCompleted: souvenirs.list = rows
    en: "Souvenirs"; fa: "سوغاتی‌ها"
    costs: true
    onBackAsked: souvenirs.CloseShop()

    Caption {
        active: !!souvenirs.receiverName
        x: 20; y: 14; width: 680; height: 60
        en: "A gift for " + souvenirs.receiverName; fa: "هدیه‌ای برای " + souvenirs.receiverName
        color: Theme.saffron; maxLines: 1; shrinks: true; font: Theme.row
    }
    rows { y: souvenirs.receiverName ? 84 : 0; height: page.height - 112 - rows.y; rowSize: 372 }
    rows.row: Component {
        SouvenirRow {
            component Thing: SouvenirCell {
                id: cell
                width: 332; height: 350; y: 20
                Goods {
                    width: 332; height: 350
                    picture: cell.picture
                    tone: Theme.stages[cell.largest - 1]
                    en: cell.en; fa: cell.fa
                    subEn: "Up to " + cell.largest + " × " + cell.largest
                    subFa: "تا " + cell.largest + " × " + cell.largest
                    markEn: cell.remaining > 0 && cell.remaining < 100 ? "Only " + cell.remaining + " left"
                        : ""
                    markFa: cell.remaining > 0 && cell.remaining < 100 ? "فقط " + cell.remaining + " تا مانده"
                        : ""
                    price {
                        currency: cell.currency; price: cell.price; soldOut: cell.remaining <= 0
                    }
                    onClicked: souvenirs.ShowDescription(cell.souvenir)
                    onPriceClicked: souvenirs.OpenSouvenirBuyPanel(cell.souvenir)
                }
            }
            width: 720; height: 372
            first: one; second: other
            Thing { id: one; x: Theme.from(20, width, 720) }
            Thing { id: other; x: Theme.from(368, width, 720) }
        }
    }
}
