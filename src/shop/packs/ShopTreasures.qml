import QtQuick
import Tavirel

// What is sold for money: limited offers first, then coins and tickets by size.
ScrollView {
    id: view

    component Heading: Caption {
        width: 652; height: 56
        alignment: Theme.start | Qt.AlignVCenter; font: Theme.row
    }
    component Shelf: ShopShelf {
        columns: 3; spacing: 13; rowSpacing: 24; mirrored: Language.farsi; piece: Component { PackCard { } }
    }
    component Way: ListRow {
        width: 680
        Icon { name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist }
    }

    Component.onCompleted: shop.freeCoinTimerTextInShop = wait.countdown
    Connections {
        target: shop
        enabled: view.visible
        function onPlaceWanted(shelf, below) {
            view.ShowFrom(({ Coin: coins.y, Ticket: tickets.y }[shelf] || 0) + below)
        }
    }
    content: shelves
    Rows {
        id: shelves
        width: 720; spacing: 18; margin: 20; side: 20

        DailyOfferBanner { }
        Shelf { kind: "OfferPack"; columns: 1; piece: Component { ClothesPack { } } }
        ListRow {
            width: 680; icon: "video"; active: shop.hasFreeCoins; usable: !shop.waitsForFreeCoins
            en: "200 free coins"; fa: "۲۰۰ سکهٔ رایگان"; subEn: "For a short video"
            subFa: "با دیدن یک ویدیوی کوتاه"
            onClicked: shop.WatchForCoins()
            Rows {
                Icon {
                    active: !shop.waitsForFreeCoins
                    name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist
                }
                TimeLeft { id: wait; active: shop.waitsForFreeCoins }
            }
        }
        Heading { id: coins; en: "Coins"; fa: "سکه" }
        Shelf { kind: "Coin" }
        Heading { id: tickets; en: "Tickets"; fa: "بلیت" }
        Shelf { kind: "Ticket" }
        Heading { en: "Lucky cards"; fa: "شانس" }
        Shelf { kind: "Lucky" }
        Heading { en: "For donations"; fa: "برای هدیه دادن" }
        Shelf { kind: "DonateCoin" }
        Shelf { kind: "DonateTicket" }
        Way {
            icon: "gift"
            en: "Make a gift card"; fa: "کارت هدیه بساز"; subEn: "For a friend, or your whole clan"
            subFa: "برای یک دوست، یا همهٔ اکیپ"
            active: market.giftCardsInShop
            onClicked: card.OpenGiftCardPanel()
        }
        ListRow {
            id: restore
            readonly property bool rests: catalogue.restoreFilled < 1
            width: 680; icon: "retry"; active: catalogue.canRestore; usable: !rests
            en: "Missing a purchase?"; fa: "چیزی نرسیده؟"; subEn: "We'll look for what you've paid for"
            subFa: "دنبال خریدهایت می‌گردیم"
            onClicked: catalogue.CheckLastPurchases()
            Rows {
                Icon {
                    active: !restore.rests
                    name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist
                }
                ProgressBar { active: restore.rests; width: 120; value: catalogue.restoreFilled }
            }
        }
    }
}
