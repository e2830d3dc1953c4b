import QtQuick
import Tavirel

// What only newcomers are offered.
PopupFrame {
    Component.onCompleted: { welcome.cards = [small, medium, big]; welcome.timeRemain = left.countdown }
    en: "Welcome!"; fa: "خوش آمدی!"
    tone: Theme.violet
    panelHeight: 194 + 306 * (Number(small.active) + Number(medium.active) + Number(big.active))

    component Thing: RewardTile {
        width: 111; height: 122
        picture: main; second: other; name: caption; value: amount
        Plate { anchors.fill: parent; radius: 22; color: "#FFF8E6" }
        Picture { id: main; x: other.active ? 8 : 24; y: 5; width: 63; height: 63; tint: source.startsWith("icons/") ? Theme.felt : "white" }
        Picture { id: other; x: 48; y: 13; width: 56; height: 56; active: false }
        NumberLabel { id: amount; x: 4; y: 65; width: 103; height: 30; alignment: Qt.AlignCenter; maxLines: 1; smallest: 16; color: Theme.ink; font { pixelSize: 24; weight: Font.Black } }
        Say { id: caption; x: 2; y: 92; width: 107; height: 26; maxLines: 1; smallest: 15; color: Theme.faded; font { pixelSize: 20; weight: Font.Bold } }
    }
    component Pack: NewbieOfferPack {
        id: pack
        property color paper: "#FFE9B8"
        x: 16; width: 588; height: 294
        things: inside
        Plate { anchors.fill: parent; radius: 34; color: pack.paper; lower: Qt.darker(pack.paper, 1.12); edge: "white"; edgeWidth: 3; shadow: 8 }
        Say { x: 20; y: 10; width: 548; height: 44; en: pack.nameEn; fa: pack.nameFa; color: Theme.ink; maxLines: 1; smallest: 22; font { pixelSize: 31; weight: Font.Black } }
        RewardRows { id: inside; anchors.horizontalCenter: parent.horizontalCenter; y: 58; across: true; spacing: 5; mirrored: Language.farsi; tile: Component { Thing { } } }
        PriceButton { x: 104; y: 190; width: 380; height: 90; size: 32; en: pack.priceEn; fa: pack.priceFa; before: pack.before; discount: pack.discount ? pack.discount + "%" : ""; onClicked: pack.BuyPack() }
    }

    TimeLeft { id: left; x: (620 - width) / 2; y: 14; light: true }
    Pack { id: small; y: 76 }
    Pack { id: medium; y: 382; paper: "#CFF0E2" }
    Pack { id: big; y: 688; paper: "#E6D2FF" }
}
