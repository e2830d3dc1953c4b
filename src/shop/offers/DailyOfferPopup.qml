import QtQuick
import Tavirel

// The daily offer.
PopupFrame {
    id: popup

    en: "Today only"; fa: "فقط امروز"
    tone: Theme.violet
    panelHeight: 690

    component Part: Stat { active: !!label.text; font: Theme.row }

    DailyOfferCard {
        id: offer
        width: 620; height: 560
        time: left.countdown

        Picture {
            x: 60; y: -120; width: 500; height: 500
            source: "particles/glow"; tint: Theme.glow; opacity: 0.7
        }
        Picture { x: 178; y: -12; width: 264; height: 264; source: offer.picture }
        AvatarFrame {
            active: !!offer.avatar
            x: Theme.from(410, width, 620); y: 110; width: 130; height: 130
            plate: false; portrait.source: offer.avatar
        }
        Caption {
            x: 40; y: 250; width: 540; height: 54
            en: offer.nameEn; fa: offer.nameFa
            color: Theme.ink; maxLines: 1; font: Theme.title
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 310; across: true; spacing: 22; mirrored: Language.farsi
            Part { icon: "coin"; label.text: offer.coins }
            Part { icon: "ticket"; label.text: offer.tickets }
            Part { icon: "lucky"; label.text: offer.luckyCards }
        }
        TimeLeft { id: left; x: (620 - width) / 2; y: 370; light: true }
        PriceButton {
            x: 80; y: 436; width: 460; height: 122
            en: offer.priceEn; fa: offer.priceFa
            before: offer.before; discount: offer.discount ? offer.discount + "%" : ""
            onClicked: offer.Shop()
        }
    }
}
