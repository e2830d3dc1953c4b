import QtQuick
import Tavirel

// The shop, its offers, and gifts.
Feature {
    id: root
    property alias fewCoins: noCoins
    property alias fewTickets: noTickets

    anchors.fill: parent
    shortcuts: [toShop]
    passingShortcuts: [toOffer]

    FeatureButton {
        id: toShop; en: "Shop"; fa: "فروشگاه"
        icon: "shop"; onClicked: shop.Open()
        ShortcutNote { // the time until the next free coins
            active: shop.waitsForFreeCoins
            width: 98
            Picture { x: -8; y: 2; width: 26; height: 26; source: "tokens/coin" }
            Countdown {
                id: toFreeCoins
                x: 18; y: -1; width: 76; height: 32
                brief: true; alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true
                font: Theme.small
            }
        }
    }
    FeatureButton {
        id: toOffer
        en: "Offers"; fa: "پیشنهادها"
        active: offer.open && !offer.isCovered
        icon: "star"; face: Theme.violet; badge: offer.count < 10 ? offer.count : ""
        onClicked: offer.OpenSpecialOffer()
    }

    // --- managers
    StickerHelper { }
    PreDefineChatManager { }
    ShopManager { id: catalogue }
    ShopPanel {
        id: shop
        page: shopPage; borderPanel: borderPopup; vipPanel: vipPopup; freeCoinTimerText: toFreeCoins
    }
    MarketManager { id: market }
    DailyOffer { offerPanel: dailyPopup }
    GiftManager { id: gifts; codePanel: codePopup }
    GiftCard { id: card; page: cardPage; codePanel: newCard }
    SpecialOffer { id: offer; panel: offerPopup }

    // --- screens
    LazyScreen { id: shopPage; type: "ShopPage" }
    LazyScreen { id: borderPopup; type: "BorderPopup" }
    LazyScreen { id: vipPopup; type: "VipPopup" }
    LazyScreen { id: codePopup; type: "GiftCodePopup" }
    LazyScreen { id: cardPage; type: "GiftCardPage" }
    LazyScreen { id: newCard; type: "GiftCardPopup" }
    LazyScreen { id: offerPopup; type: "OfferPopup" }
    LazyScreen { id: dailyPopup; type: "DailyOfferPopup" }
    LazyScreen { id: noCoins; NotEnoughPopup { what: "coin"; onAnswered: yes => root.answer(noCoins, yes) } }
    LazyScreen {
        id: noTickets
        NotEnoughPopup { what: "ticket"; onAnswered: yes => root.answer(noTickets, yes) }
    }

    function answer(popup, toTheShop) {
        ui.ClosePopup(popup)
        if (toTheShop)
            shop.OpenForMore(popup === noTickets)
    }
}
