import QtQuick
import Tavirel

// Shows a border around the player's avatar before he pays for it.
PopupFrame {
    id: popup

    en: "Border"; fa: "قاب"
    tone: Theme.amber
    panelHeight: 770

    component Extra: SceneObject {
        property alias picture: mark.source
        property alias en: text.en
        property alias fa: text.fa
        width: 500; height: 50
        Picture { id: mark; x: Theme.from(0, width, 500); y: 4; width: 42; height: 42 }
        Caption {
            id: text
            x: Theme.from(56, width, 500); width: 440; height: 50
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 1; shrinks: true
            font: Theme.label
        }
    }

    component Offer: UIPrestige {
        id: offer
        property alias button: button
        width: 260; height: 118
        PriceButton {
            id: button
            anchors.fill: parent
            currency: offer.isTicket ? "ticket" : "coin"; price: offer.currentPrice; before: offer.realPrice
            discount: offer.discount ? offer.discount + "%" : ""
        }
    }

    LegendaryBorderItem {
        id: border
        Component.onCompleted: shop.shownBorder = border
        width: 620; height: 640
        tournamentBadgeHelper: points
        inTickets: tickets; inCoins: coins

        Picture {
            x: 110; y: -60; width: 400; height: 400
            source: "particles/glow"; tint: Theme.glow; opacity: 0.7
        }
        AvatarFrame {
            x: 200; y: 26; width: 220; height: 220
            plate: false; portrait.source: shop.wornAvatar; border.source: border.picture
        }
        Rows {
            x: 60; y: 268; spacing: 0
            Extra {
                active: border.vipDays > 0
                picture: "badges/vip_plus"
                en: border.vipDays + " days of VIP+ included"; fa: border.vipDays + " روز VIP+ همراهش"
            }
            Extra {
                active: border.badgeDays > 0
                picture: "badges/green"
                en: border.badgeDays + " days of the green badge"; fa: border.badgeDays + " روز تیک سبز"
            }
            Extra {
                active: border.itemCount > 0
                picture: "tokens/crown"
                en: "Only " + border.itemCount + " left"; fa: "فقط " + border.itemCount + " تا مانده"
            }
            Extra {
                active: border.minLevel > 0
                picture: "tokens/xp"
                en: "From level " + border.minLevel; fa: "از سطح " + border.minLevel
            }
        }
        TournamentBadge { id: points; x: (620 - width) / 2; y: 226 }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 500; across: true; spacing: 16; mirrored: Language.farsi
            Offer { id: tickets; button.onClicked: border.SelectItemWithTicket() }
            Offer { id: coins; button { face: Theme.turquoise; onClicked: border.SelectItemWithCoin() } }
            PriceButton { active: border.soldOut; soldOut: true }
        }
    }
}
