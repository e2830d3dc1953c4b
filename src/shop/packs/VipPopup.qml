import QtQuick
import Tavirel

// The benefits of a subscription, before the player pays for it.
PopupFrame {
    id: popup

    en: pack.isPlus ? "VIP+" : "VIP"; fa: en
    tone: pack.isPlus ? Theme.amber : "#33446B"
    panelHeight: 420 + gains.height + 150

    component Gain: SceneObject {
        property alias icon: token.source
        property alias en: text.en
        property alias fa: text.fa
        width: 520; height: 64
        Picture {
            id: token
            x: Theme.from(0, width, 520); y: 8; width: 48; height: 48
            tint: source.startsWith("icons/") ? Theme.felt : "white"
        }
        Caption {
            id: text
            x: Theme.from(66, width, 520); width: 454; height: 64
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.ink; maxLines: 2; shrinks: true
            font: Theme.label
        }
    }

    VipPack {
        id: pack
        Component.onCompleted: shop.shownVip = pack
        width: 620; height: popup.panelHeight - 108

        Picture {
            x: 110; y: -90; width: 400; height: 400
            source: "particles/glow"; tint: Theme.glow; opacity: 0.7
        }
        Picture {
            x: 225; y: 20; width: 170; height: 170
            source: pack.isPlus ? "badges/vip_plus" : "badges/vip"
        }
        Caption {
            x: 50; y: 196; width: 520; height: 90
            en: pack.aboutEn; fa: pack.aboutFa
            color: Theme.faded; maxLines: 3; shrinks: true; font: Theme.note
        }
        Rows {
            id: gains
            x: 50; y: 300; spacing: 0
            Gain { icon: "tokens/coin"; en: pack.coins + "% more coins"; fa: pack.coins + "٪ سکهٔ بیشتر" }
            Gain {
                icon: "tokens/xp"
                en: pack.experience + "% more experience"; fa: pack.experience + "٪ تجربهٔ بیشتر"
            }
            Gain { icon: "tokens/cup"; en: pack.cups + "% more cups"; fa: pack.cups + "٪ جام بیشتر" }
            Gain {
                icon: "icons/globe"
                en: pack.isPlus ? "All VIP+ cities" : "All VIP cities"
                fa: pack.isPlus ? "همهٔ شهرهای VIP+" : "همهٔ شهرهای VIP"
            }
            Gain {
                icon: "icons/heart"
                en: "Phrases and reactions at the table"; fa: "پیام و شکلک سر میز"
            }
            Gain { icon: "icons/mic"; en: "Voice chat with spectators"; fa: "گفتگوی صوتی با تماشاگران" }
            Gain {
                active: pack.isPlus
                icon: "icons/crown"
                en: "Styles only VIP+ players can buy"; fa: "لباس‌های ویژهٔ بازیکنان VIP+"
            }
        }
        ActionButton {
            x: 86; y: parent.height - 132; width: 448; height: 108
            usable: !pack.isCovered
            en: pack.priceEn; fa: pack.priceFa
            subEn: pack.days + " days"; subFa: pack.days + " روز"
            onClicked: pack.Buy()
        }
    }
}
