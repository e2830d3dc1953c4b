import QtQuick
import Tavirel

// What the game sells, and what it gives away.
Feature {
    id: root
    property alias fewCoins: noCoins
    property alias fewTickets: noTickets

    anchors.fill: parent
    shortcuts: [toShop, toOffer]

    IconButton {
        id: toShop
        icon: "shop"; onClicked: shop.Open()
        SceneObject { // until there are free coins again
            active: shop.waitsForFreeCoins
            x: -12; y: 56; width: 94; height: 24
            Plate { anchors.fill: parent; radius: 12; color: "#FFD477"; lower: "#EFA42E"; edge: Theme.night; edgeWidth: 2 }
            Picture { x: 4; y: 3; width: 18; height: 18; source: "tokens/coin" }
            Countdown { id: toFreeCoins; x: 22; width: 70; height: parent.height; brief: true; alignment: Qt.AlignCenter; color: Theme.ink; font { pixelSize: 15; weight: Font.ExtraBold } }
        }
    }
    IconButton { id: toOffer; active: offer.open && !offer.isCovered; icon: "star"; face: Theme.violet; badge: offer.count < 10 ? offer.count : ""; onClicked: offer.OpenSpecialOffer() }

    // --- managers
    StickerHelper { }
    PreDefineChatManager { }
    ShopManager { id: catalogue }
    ShopPanel { id: shop; page: shopPage; borderPanel: borderPopup; freeCoinTimerText: toFreeCoins }
    MarketManager { id: market }
    DailyOffer { offerPanel: dailyPopup }
    GiftManager { id: gifts; codePanel: codePopup }
    GiftCard { id: card; page: cardPage; codePanel: newCard }
    SpecialOffer { id: offer; panel: offerPopup }

    // --- screens
    Later { id: shopPage; type: "ShopPage" }
    Later { id: borderPopup; type: "BorderPopup" }
    Later { id: codePopup; type: "GiftCodePopup" }
    Later { id: cardPage; type: "GiftCardPage" }
    Later { id: newCard; type: "GiftCardPopup" }
    Later { id: offerPopup; type: "OfferPopup" }
    Later { id: dailyPopup; type: "DailyOfferPopup" }
    Later { id: noCoins; NotEnoughPopup { what: "coin"; onAnswered: yes => root.answer(noCoins, yes) } }
    Later { id: noTickets; NotEnoughPopup { what: "ticket"; onAnswered: yes => root.answer(noTickets, yes) } }

    function answer(popup, toTheShop) {
        ui.OpenPopup(popup)
        if (toTheShop)
            shop.Open()
    }
}
