import QtQuick
import Tavirel

// Items as the shop shows them, and all pictures of things to buy, win, give and place.
SceneObject {
    anchors.fill: parent

    component Many: Grid {
        property string folder
        property var names
        property size cell: Qt.size(68, 68)
        spacing: 2
        Repeater {
            model: parent.names
            Picture {
                required property var modelData
                width: parent.cell.width; height: parent.cell.height
                source: parent.folder + "/" + modelData
            }
        }
    }

    Felt { }
    Rows {
        x: 20; y: 30; columns: 3; spacing: 13; rowSpacing: 26; mirrored: Language.farsi
        Goods {
            picture: "treasures/coins3"
            en: "30,000"; fa: en; markEn: "+20%"; markFa: "20%+"
            price { en: "$2.99"; fa: "89,000 تومان" }
        }
        Goods {
            picture: "souvenirs/cat"; tone: "#7B4FC0"
            en: "Persian cat"; fa: "گربهٔ ایرانی"; subEn: "Up to 2 × 2"; subFa: "تا 2 × 2"
            price { currency: "ticket"; price: "60" }
        }
        Goods {
            picture: "stickers/shah_love"; tone: "#B5304A"
            en: "The good Shah"; fa: "شاه مهربان"
            price.soldOut: true
        }
        Goods {
            tone: "#B5761C"
            en: "Prince"; fa: "شاهزاده"
            chosen: true; owned: true
            AvatarFrame { x: -60; y: -60; plate: false; portrait.source: "avatars/36" }
        }
        Goods { picture: "treasures/gift_green"; en: "Present"; fa: "هدیه"; owned: true }
        Goods {
            picture: "tokens/booster"; tone: "#C05A1E"
            en: "Points × 1.5"; fa: "امتیاز × 1.5"; markEn: "New"; markFa: "تازه"
            markTone: Theme.saffron; price { currency: "ticket"; price: "30"; before: "50" }
        }
    }
    Many {
        x: 10; y: 640; columns: 10; cell: Qt.size(68, 75); folder: "souvenirs"
        names: [
            "samovar", "fountain", "cypress", "orange", "windtower", "pavilion", "tower", "bridge", "lantern",
            "carpet", "vase", "pomegranates", "roses", "camel", "peacock", "tar", "backgammon", "cat",
            "balloon", "teahouse"
        ]
    }
    Many {
        x: 10; y: 800; columns: 10; folder: "treasures"
        names: [
            "coins1", "coins2", "coins3", "coins4", "coins5", "tickets1", "tickets2", "tickets3", "pig",
            "hammer", "gift_red", "gift_green", "gift_violet", "gift_gold", "medallion", "card"
        ]
    }
    Many {
        x: 370; y: 870
        columns: 5; folder: "stones"; names: ["duels", "donations", "score", "shelter", "special"]
    }
    Many { x: 10; y: 944; columns: 8; cell: Qt.size(62, 76); folder: "flags"; names: 8 }
    Many { x: 530; y: 944; columns: 2; cell: Qt.size(88, 76); folder: "city"; names: ["island", "cloud0"] }
    Many {
        x: 10; y: 1026
        columns: 4; cell: Qt.size(112, 112); folder: "wheel"
        names: ["silver", "silver_frame", "golden", "golden_frame"]
    }
    Many { x: 480; y: 1030; columns: 2; cell: Qt.size(88, 102); folder: "wheel"; names: ["pointer"] }
    Many {
        x: 10; y: 1144; columns: 12; cell: Qt.size(56, 56); folder: "stickers"
        names: {
            const moods = ["laugh", "love", "wink", "sleep", "wow", "ace", "tea", "rose"]
            return [].concat(...["shah", "nasim", "babak"].map(who => moods.map(mood => who + "_" + mood)))
        }
    }
}
