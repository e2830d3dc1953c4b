import QtQuick
import Tavirel

// The two subscriptions: their benefits, and how long the player's own lasts.
ScrollView {
    id: view

    component Gain: SceneObject {
        property alias icon: token.source
        property int percent
        width: 150; height: 96
        Picture { id: token; x: 49; y: 0; width: 52; height: 52 }
        NumberLabel {
            y: 54; width: 150; height: 40
            text: "+" + parent.percent + "%"
            alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.row
        }
    }

    content: offers
    Rows {
        id: offers
        width: 720; spacing: 26; margin: 20; side: 20

        ShopShelf {
            kind: "VIP"; spacing: 30
            piece: Component {
                VipPack {
                    id: pack
                    width: 680; height: 470
                    Plate {
                        anchors.fill: parent
                        radius: 46; color: pack.isPlus ? "#E8A93A" : "#7F93B8"
                        lower: pack.isPlus ? "#8A4A12" : "#33446B"; edge: pack.isPlus ? Theme.glow : "#C9D6F0"
                        edgeWidth: 3; shadow: 18
                    }
                    Button {
                        anchors.fill: parent
                        onClicked: shop.LookAtVip(pack.isPlus)
                        Icon { x: Theme.from(616, width, 680); y: 152; name: "info"; size: 40 }
                    }
                    Picture {
                        x: Theme.from(-70, width, 680); y: -120; width: 460; height: 460
                        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
                    }
                    Picture {
                        x: Theme.from(36, width, 680); y: 14; width: 180; height: 180
                        source: pack.isPlus ? "badges/vip_plus" : "badges/vip"
                    }
                    Caption {
                        x: Theme.from(240, 410, 680); y: 34; width: 410; height: 70
                        alignment: Theme.start | Qt.AlignVCenter
                        en: pack.isPlus ? "VIP+" : "VIP"; fa: en
                        font: Theme.huge
                    }
                    Caption {
                        x: Theme.from(240, 410, 680); y: 104; width: 410; height: 90
                        alignment: Theme.start | Qt.AlignTop
                        en: pack.aboutEn; fa: pack.aboutFa
                        maxLines: 3; shrinks: true; font: Theme.note
                    }
                    SceneObject {
                        active: pack.daysLeft > 0
                        x: Theme.from(664 - width, width, 680); y: 20; width: 210; height: 48
                        Plate { anchors.fill: parent; radius: 24; color: Theme.dim }
                        Caption {
                            anchors.fill: parent
                            en: pack.daysLeft + (pack.daysLeft === 1 ? " day left" : " days left")
                            fa: pack.daysLeft + " روز مانده"
                            maxLines: 1; shrinks: true; font: Theme.note
                        }
                    }
                    Rows {
                        x: 115; y: 214; across: true; spacing: 0; mirrored: Language.farsi
                        Gain { icon: "tokens/coin"; percent: pack.coins }
                        Gain { icon: "tokens/xp"; percent: pack.experience }
                        Gain { icon: "tokens/cup"; percent: pack.cups }
                    }
                    ActionButton {
                        x: 110; y: 328; width: 460; height: 116
                        face: pack.isPlus ? Theme.saffron : Theme.turquoise
                        usable: !pack.isCovered
                        en: pack.priceEn; fa: pack.priceFa
                        subEn: pack.isCovered ? "You have VIP+"
                            : pack.daysLeft ? pack.days + " more days"
                            : pack.days + " days"
                        subFa: pack.isCovered ? "‏VIP+ داری"
                            : pack.daysLeft ? pack.days + " روز بیشتر"
                            : pack.days + " روز"
                        onClicked: pack.Buy()
                    }
                }
            }
        }
    }
}
