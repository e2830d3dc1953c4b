import QtQuick
import Tavirel

// The daily offer, across the whole screen.
DailyOfferCard {
    id: offer

    component Part: Stat { active: !!label.text; ink: Theme.ivory; font: Theme.label }

    width: 680; height: 306
    time: left.countdown

    Plate {
        anchors.fill: parent
        radius: 46; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.lilac; edgeWidth: 3
        shadow: 18
    }
    Picture {
        x: Theme.from(-90, width, 680); y: -130; width: 560; height: 560
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Picture { x: Theme.from(18, width, 680); y: -20; width: 304; height: 304; source: offer.picture }
    AvatarFrame {
        active: !!offer.avatar
        x: Theme.from(14, width, 680); y: 176; width: 116; height: 116
        plate: false; portrait.source: offer.avatar
    }
    TimeLeft { id: left; x: Theme.from(680 - width - 20, width, 680); y: 18 }
    Caption {
        x: Theme.from(340, 320, 680); y: 66; width: 320; height: 50
        alignment: Theme.start | Qt.AlignVCenter
        en: offer.nameEn; fa: offer.nameFa
        maxLines: 1; shrinks: true; font: Theme.title
    }
    Rows {
        x: Theme.from(336, width, 680); y: 122; across: true; spacing: 10; mirrored: Language.farsi
        Part { icon: "coin"; label.text: offer.coins }
        Part { icon: "ticket"; label.text: offer.tickets }
        Part { icon: "lucky"; label.text: offer.luckyCards }
    }
    PriceButton {
        x: Theme.from(340, width, 680); y: 184; width: 312; height: 104; font: Theme.heading
        en: offer.priceEn; fa: offer.priceFa
        before: offer.before; discount: offer.discount ? offer.discount + "%" : ""
        onClicked: offer.Shop()
    }
}
