import QtQuick
import Tavirel

// A pack with one type of content.
PackCell {
    id: cell

    readonly property var tones: ({ Ticket: Theme.lapis, DonateTicket: Theme.lapis, Lucky: "#2C8A52" })

    width: 218; height: points.active ? 316 : 284
    tournamentBadgeHelper: points

    Goods {
        id: goods
        anchors.fill: parent
        picture: cell.picture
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
    TournamentBadge { // above the amount
        id: points
        x: (parent.width - width) / 2; y: goods.label.y + 4 - height
    }
}
