import QtQuick
import Tavirel

// Boosters for sale.
PopupFrame {
    id: popup

    Component.onCompleted: { boosters.offers = rows; boosters.boosterCell = cell }
    en: "Boosters"; fa: "شتاب‌دهنده‌ها"
    tone: "#C4501E"
    panelHeight: 150 + Math.max(200, rows.height)

    Component {
        id: cell
        TournamentBoosterHelper {
            id: offer
            width: 580; height: 150
            Plate {
                anchors.fill: parent
                radius: 36; color: Theme.ember; lower: Theme.emberDeep; edge: Theme.gold; edgeWidth: 3
                shadow: 8
            }
            Picture {
                x: Theme.from(12, width, 580); y: 16; width: 116; height: 116
                source: "tokens/booster"
            }
            Caption {
                x: Theme.from(136, 220, 580); y: 26; width: 220; height: 50
                alignment: Theme.start | Qt.AlignVCenter
                en: offer.multiplierEn; fa: offer.multiplierFa
                maxLines: 1; shrinks: true; font: Theme.heading
            }
            Caption {
                x: Theme.from(136, 220, 580); y: 78; width: 220; height: 40
                alignment: Theme.start | Qt.AlignVCenter
                en: offer.durationEn; fa: offer.durationFa
                color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.note
            }
            PriceButton {
                x: Theme.from(362, width, 580); y: 26; width: 202; height: 100
                font: Theme.label; face: Theme.turquoise
                en: offer.priceEn; fa: offer.priceFa
                onClicked: offer.Buy()
            }
        }
    }
    Rows { id: rows; x: 20; y: 20; spacing: 14 }
}
