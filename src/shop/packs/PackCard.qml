import QtQuick
import Tavirel

// A pack with one type of content.
PackCell {
    id: cell

    readonly property var tones: ({ Ticket: Theme.lapis, DonateTicket: Theme.lapis, Lucky: "#2C8A52" })
    readonly property real added: points.active ? points.height : 0 // above the amount

    width: 218; height: 284 + added
    tournamentBadgeHelper: points

    Goods {
        id: goods
        anchors.fill: parent
        picture: cell.picture
        art {
            y: goods.label.y - goods.art.height + 4 - cell.added
            width: Math.min(178, goods.label.y - 12 - cell.added)
        }
        tone: cell.tones[cell.kind] || Theme.jade
        en: cell.amount; fa: en
        subEn: cell.badgeDays ? "Green badge: " + cell.badgeDays + " days" : ""
        subFa: cell.badgeDays ? "تیک سبز: " + cell.badgeDays + " روز" : ""
        markEn: cell.more ? "+" + cell.more + "%" : ""
        markFa: cell.more ? cell.more + "%+" : ""
        price { en: cell.priceEn; fa: cell.priceFa }
        onPriceClicked: cell.Shop()
        onClicked: cell.Shop()
    }
    TournamentBadge { id: points; x: (parent.width - width) / 2; y: goods.label.y - height }
}
