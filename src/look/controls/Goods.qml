import QtQuick
import Tavirel

// An item of a shop: a heap of coins, a sticker, clothes, a souvenir.
//     Goods { picture: "treasures/coins3"; en: "12,000"; fa: en; price { currency: "ticket"; price: "40" } }
// If one picture isn't enough, add the content as children, centred on the stage.
Button {
    id: goods

    property alias picture: art.source
    property alias art: art
    property alias en: title.en
    property alias fa: title.fa
    property alias label: title
    property alias subEn: noteLabel.en
    property alias subFa: noteLabel.fa
    property alias subLabel: noteLabel
    property alias markEn: mark.en // a label such as "new" or "last ones"
    property alias markFa: mark.fa
    property alias price: priceButton
    property color tone: Theme.jade
    property color markTone: Theme.pomegranate
    property bool chosen: false
    property bool owned: false // shows no price
    default property alias content: scene.data
    signal priceClicked()

    readonly property int foot: priceButton.active ? priceButton.height + 14 : owned ? 92 : 14

    width: 218; height: 284

    Plate {
        anchors.fill: parent
        radius: 34
        color: Qt.lighter(goods.tone, goods.pressed ? 1.1 : 1.35); lower: Qt.darker(goods.tone, 1.6)
        edge: goods.chosen ? Theme.saffron : Qt.lighter(goods.tone, 1.6); edgeWidth: goods.chosen ? 5 : 2
        shadow: 8
    }
    Picture {
        x: (parent.width - width) / 2; y: title.y / 2 - height / 2; width: Math.min(parent.width, 260)
        height: width
        source: "particles/glow"; tint: Theme.glow; opacity: 0.42
    }
    Item { id: scene; x: parent.width / 2; y: title.y / 2 + 4 }
    Picture {
        id: art; active: !!source
        x: (parent.width - width) / 2; y: title.y - height + 4
        width: Math.min(parent.width - 40, title.y - 12); height: width; scale: goods.pressed ? 1.06 : 1
        Behavior on scale { NumberAnimation { duration: 120; easing.type: Easing.OutBack } }
    }
    Caption {
        id: title
        x: 10; y: parent.height - goods.foot - height - (noteLabel.active ? 28 : 0); width: parent.width - 20
        height: text ? 42 : 0
        maxLines: 1; shrinks: true; font: Theme.row
    }
    Caption {
        id: noteLabel; active: !!text
        x: 10; y: parent.height - goods.foot - 32; width: parent.width - 20; height: 30
        color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.small
    }
    PriceButton {
        id: priceButton; active: !goods.owned
        x: 12; y: parent.height - height - 10; width: parent.width - 24; height: before ? 92 : 78
        font: Theme.label; face: Theme.turquoise
        onClicked: goods.priceClicked()
    }
    SceneObject {
        active: goods.owned
        x: 12; y: parent.height - 82; width: parent.width - 24; height: 66
        Plate {
            anchors.fill: parent
            radius: 26; color: goods.chosen ? Theme.gold : Theme.dent
            lower: goods.chosen ? Theme.goldDeep : Theme.dent
        }
        Picture {
            x: (parent.width - 36) / 2; y: 15; width: 36; height: 36
            source: "icons/check"; tint: goods.chosen ? Theme.ink : Theme.mist
        }
    }
    SceneObject {
        active: !!mark.text
        anchors.horizontalCenter: parent.horizontalCenter
        y: -17; width: Math.min(goods.width - 12, mark.implicitWidth + 34); height: 40
        Plate {
            anchors.fill: parent
            radius: 18; color: Qt.lighter(goods.markTone, 1.2); lower: goods.markTone; shadow: 5
        }
        Caption {
            id: mark
            x: 10; width: parent.width - 20; height: parent.height
            color: Theme.inkOn(goods.markTone); maxLines: 1; shrinks: true; font: Theme.small
        }
    }
}
