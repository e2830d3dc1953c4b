import QtQuick
import Tavirel

// The shop: packs for money, clothes for coins and tickets, and subscriptions.
Page {
    id: page

    en: "Shop"; fa: "فروشگاه"; costs: true
    tools: [IconButton { icon: "gift"; onClicked: ui.OpenPopup(codePopup) }]

    Tabs {
        x: 20; y: 18
        chosen: shop.tab
        names: [{ en: "Treasures", fa: "گنج‌ها" }, { en: "Style", fa: "لباس‌ها" }, { en: "VIP", fa: "ویژه" }]
        onPicked: tab => shop.tab = tab
    }
    ShopTreasures { active: shop.tab === 0; y: 104; width: parent.width; height: parent.height - y }
    ShopClothes { active: shop.tab === 1; y: 104; width: parent.width; height: parent.height - y }
    ShopVip { active: shop.tab === 2; y: 104; width: parent.width; height: parent.height - y }
}
