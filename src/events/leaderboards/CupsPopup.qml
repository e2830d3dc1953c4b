import QtQuick
import Tavirel

// All cups of a player or a clan, and what they were won for.
PopupFrame {
    Component.onCompleted: chamber.cupsController = cups
    en: "Cups of honour"; fa: "جام‌های افتخار"
    panelHeight: 110 + cups.height

    component Cup: HonorCupHelper {
        id: cup
        width: 186; height: 214
        Plate { anchors.fill: parent; radius: 30; color: cup.pressed ? Theme.sandDeep : Theme.sand }
        Picture {
            x: 33; y: 10; width: 120; height: 120
            source: cup.picture; tint: cup.picture.startsWith("icons/") ? Theme.faded : "white"
        }
        Caption {
            x: 8; y: 130; width: 170; height: 76
            en: cup.en; fa: cup.fa
            color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.small
        }
    }
    RowList {
        id: cups
        width: 620; height: Math.min(750, wanted)
        rowSize: 214
        empty { icon: "trophy"; en: "No cups yet"; fa: "هنوز جامی نیست" }
        row: Component {
            ClanHonorCupCellView {
                width: 620; height: 214
                honorCups: [first, second, third]
                Cup { id: first; x: Theme.from(18, width, 620) }
                Cup { id: second; x: 217 }
                Cup { id: third; x: Theme.from(416, width, 620) }
            }
        }
    }
}
