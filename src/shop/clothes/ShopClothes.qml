import QtQuick
import Tavirel

// Clothes and borders for sale. An item that is tapped is shown on the player above.
SceneObject {
    id: clothes

    property var tried: ({}) // pictures, by kind
    readonly property var worn: ({
        Avatar: shop.wornAvatar, Border: shop.wornBorder, BackCard: CardBack.source, FrontCard: shop.wornFront
    })
    property var wornBefore: ({})

    function tryOn(kind, picture) {
        tried = Object.assign({}, tried, { [kind]: picture })
        landing.restart()
    }

    onVisibleChanged: if (visible) tried = {}
    onWornChanged: { // shows what the player has just put on
        const changed = Object.keys(tried).filter(kind => worn[kind] !== wornBefore[kind])
        wornBefore = worn
        if (changed.length)
            tried = Object.assign({}, tried, ...changed.map(kind => ({ [kind]: "" })))
    }

    component Heading: Caption {
        width: 652; height: 44
        alignment: Theme.start | Qt.AlignVCenter; font: Theme.row
    }
    component Shelf: ShopShelf {
        readonly property bool isEmpty: count === 0; columns: 3; spacing: 13; rowSpacing: 22
        mirrored: Language.farsi
    }
    component Empty: Caption {
        width: 652; height: 70
        en: "You have them all!"; fa: "همه را داری!"
        color: Theme.mist; font: Theme.label
    }

    component Piece: ClothingCell {
        id: cell
        readonly property bool onMirror: clothes.tried[kind] === picture
        property alias stage: goods

        width: 218; height: 264
        Goods {
            id: goods
            anchors.fill: parent
            owned: cell.owned
            chosen: cell.worn || cell.onMirror
            markEn: cell.isVip ? "VIP+" : cell.isNew ? "New" : ""
            markFa: cell.isVip ? "VIP+" : cell.isNew ? "تازه" : ""
            markTone: cell.isVip ? Theme.violetLight : Theme.pomegranate
            price {
                currency: cell.adverts ? "" : cell.currency; price: cell.adverts || cell.price
                icon: cell.adverts ? "video" : cell.price ? cell.currency : ""; token: !cell.adverts
                face: cell.onMirror ? Theme.saffron : Theme.turquoise
            }
            onPriceClicked: cell.Choose()
            onClicked: cell.owned ? cell.Choose() : clothes.tryOn(cell.kind, cell.picture)
        }
        Picture { // marks rare items
            active: cell.rarity > 0
            x: Theme.from(12, width, cell.width); y: 12; width: 38; height: 38
            source: cell.rarity > 1 ? "tokens/crown" : "icons/star"
            tint: cell.rarity > 1 ? "white" : "#DCE9F7"
        }
    }
    component Portrait: Piece {
        id: portrait
        stage.tone: Theme.violet
        AvatarFrame {
            parent: portrait.stage
            x: 43; y: 20; width: 132; height: 132
            plate: false; portrait.source: portrait.picture; border.active: false
        }
    }
    component Card: Piece {
        id: card
        stage.tone: Theme.pomegranate
        Picture {
            parent: card.stage
            x: 72; y: 22; width: 92; height: 132; rotation: 10
            source: card.kind === "BackCard" ? "cards/classic/11" : CardBack.source
        }
        Picture {
            parent: card.stage
            x: 46; y: 20; width: 92; height: 132; rotation: -8
            source: card.picture
        }
    }
    component Border: LegendaryBorderItem {
        id: border
        width: 218; height: 284
        tournamentBadgeHelper: points
        inTickets: tickets; inCoins: coins
        readonly property UIPrestige offer: tickets.active ? tickets : coins
        readonly property int badgeY: height - goods.foot - 42
        UIPrestige { id: tickets }
        UIPrestige { id: coins }
        Goods {
            id: goods
            anchors.fill: parent
            tone: Theme.amber
            owned: border.bought
            chosen: border.selected || clothes.tried.Border === border.picture
            markEn: border.itemCount ? border.itemCount + " left"
                : border.offer.discount ? "-" + border.offer.discount + "%"
                : border.newItem ? "New"
                : ""
            markFa: border.itemCount ? border.itemCount + " تا مانده"
                : border.offer.discount ? border.offer.discount + "%-"
                : border.newItem ? "تازه"
                : ""
            price {
                soldOut: border.soldOut
                currency: border.offer.isTicket ? "ticket" : "coin"; price: border.offer.currentPrice
                before: border.soldOut ? "" : border.offer.realPrice
            }
            onPriceClicked: border.LookAt()
            onClicked: border.bought ? border.SelectItemWithTicket() : border.LookAt()
            AvatarFrame {
                x: -66; y: points.active && points.narrow ? -87 : -66; width: 132; height: 132
                plate: false; portrait.source: shop.wornAvatar; border.source: border.picture
            }
        }
        TournamentBadge { id: points; x: (parent.width - width) / 2; y: border.badgeY + 40 - height }
        SceneObject { // otherwise the included days
            readonly property bool badge: border.badgeDays > 0
            active: !points.active && (badge || border.vipDays > 0)
            x: (parent.width - width) / 2; y: border.badgeY; width: days.implicitWidth + 56; height: 40
            Plate { anchors.fill: parent; radius: 20; color: Theme.dent }
            Picture {
                x: Theme.from(8, width, parent.width); y: 4; width: 32; height: 32
                source: parent.badge ? "badges/green" : "badges/vip_plus"
            }
            Caption {
                id: days
                x: Theme.from(44, width, parent.width); width: implicitWidth; height: 40
                maxLines: 1
                en: (parent.badge ? border.badgeDays : border.vipDays) + " days"
                fa: (parent.badge ? border.badgeDays : border.vipDays) + " روز"
                font: Theme.small
            }
        }
    }

    // The player with the items that he tries on.
    Item {
        width: 720; height: 312
        Picture {
            x: -40; y: -190; width: 800; height: 800
            source: "particles/glow"; tint: Theme.glow; opacity: 0.42
        }
        Plate {
            x: 130; y: 236; width: 460; height: 62
            radius: 31; color: Theme.jade; lower: Theme.cardEnd; edge: Theme.lineLit; edgeWidth: 3
        }
        Picture {
            x: 96; y: 66; width: 128; height: 183; rotation: -13
            source: clothes.tried.BackCard || clothes.worn.BackCard
        }
        Picture {
            x: 496; y: 66; width: 128; height: 183; rotation: 13
            source: clothes.tried.FrontCard || clothes.worn.FrontCard
        }
        AvatarFrame {
            id: mirror
            x: 250; y: 20; width: 220; height: 220
            plate: false; portrait.source: clothes.tried.Avatar || clothes.worn.Avatar
            border.source: clothes.tried.Border || clothes.worn.Border
        }
        Caption {
            x: 150; y: 238; width: 420; height: 56
            en: "It suits you!"; fa: "چقدر به تو می‌آید!"
            maxLines: 1; font: Theme.row
        }
        SequentialAnimation {
            id: landing
            NumberAnimation {
                target: mirror; property: "scale"; from: 0.86; to: 1; duration: 240
                easing.type: Easing.OutBack
            }
        }
    }
    Connections {
        target: shop
        enabled: clothes.visible
        function onPlaceWanted(shelf, below) { all.ShowFrom((shelf === "Border" ? borders.y : 0) + below) }
    }
    ScrollView {
        id: all
        Component.onCompleted: { shop.clothes = all; shop.cards = cards }
        y: 312; width: 720; height: parent.height - 312
        content: shelves
        Rows {
            id: shelves
            width: 720; spacing: 12; margin: 10; side: 20

            Heading { en: "Today's avatars"; fa: "چهره‌های امروز" }
            Shelf { id: avatars; kind: "Avatar"; piece: Component { Portrait { } } }
            Empty { active: avatars.isEmpty }
            Heading { id: borders; en: "Borders"; fa: "قاب‌ها" }
            Shelf { kind: "Border"; piece: Component { Border { } } }
            Heading { id: cards; en: "Today's cards"; fa: "کارت‌های امروز" }
            Shelf { id: backs; kind: "BackCard"; piece: Component { Card { } } }
            Shelf { id: fronts; kind: "FrontCard"; piece: Component { Card { } } }
            Empty { active: backs.isEmpty && fronts.isEmpty }
            Heading {
                active: !earned.isEmpty || !earnedBacks.isEmpty || !earnedFronts.isEmpty
                en: "Watch to earn"; fa: "با تماشای ویدیو"
            }
            Shelf { id: earned; kind: "Avatar"; earned: true; piece: Component { Portrait { } } }
            Shelf { id: earnedBacks; kind: "BackCard"; earned: true; piece: Component { Card { } } }
            Shelf { id: earnedFronts; kind: "FrontCard"; earned: true; piece: Component { Card { } } }
        }
    }
}
