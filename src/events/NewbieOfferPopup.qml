import QtQuick
import Tavirel

// What only newcomers are offered.
PopupFrame {
    Component.onCompleted: { welcome.cards = [small, medium, big]; welcome.timeRemain = left.countdown }
    en: "Welcome!"; fa: "خوش آمدی!"
    tone: Theme.violet
    panelHeight: 194 + 330 * (Number(small.active) + Number(medium.active) + Number(big.active))

    component Thing: RewardTile {
        width: 112; height: 138
        picture: main; second: other; name: caption; value: amount
        Picture { id: main; x: other.active ? 4 : 20; y: 0; width: 72; height: 72; tint: source.startsWith("icons/") ? Theme.felt : "white" }
        Picture { id: other; x: 46; y: 8; width: 64; height: 64; active: false }
        NumberLabel { id: amount; width: 112; y: 72; height: 36; alignment: Qt.AlignCenter; maxLines: 1; smallest: 20; color: Theme.ink; font { pixelSize: 25; weight: Font.Black } }
        Say { id: caption; width: 112; y: 104; height: 32; maxLines: 1; smallest: 18; color: Theme.faded; font { pixelSize: 20; weight: Font.Medium } }
    }
    component Pack: NewbieOfferPack {
        id: pack
        property color paper: "#FFE9B8"
        x: 16; width: 588; height: 318
        things: inside
        Plate { anchors.fill: parent; radius: 34; color: pack.paper; lower: Qt.darker(pack.paper, 1.12); edge: "white"; edgeWidth: 3; shadow: 8 }
        Say { x: 20; y: 10; width: 548; height: 44; en: pack.nameEn; fa: pack.nameFa; color: Theme.ink; maxLines: 1; smallest: 22; font { pixelSize: 31; weight: Font.Black } }
        RewardRows { id: inside; anchors.horizontalCenter: parent.horizontalCenter; y: 56; across: true; spacing: 4; mirrored: Language.farsi; tile: Component { Thing { } } }
        PriceButton { x: 104; y: 214; width: 380; height: 90; size: 32; en: pack.priceEn; fa: pack.priceFa; before: pack.before; discount: pack.discount ? pack.discount + "%" : ""; onClicked: pack.BuyPack() }
    }

    TimeLeft { id: left; x: (620 - width) / 2; y: 14; light: true }
    Pack { id: small; y: 76 }
    Pack { id: medium; y: 406; paper: "#CFF0E2" }
    Pack { id: big; y: 736; paper: "#E6D2FF" }
}
