import QtQuick
import Tavirel

// The offer for new players. Each pack is shown on its own, the best one last.
Popup {
    id: popup

    signal closeAsked()

    Component.onCompleted: { welcome.cards = [small, medium, big]; welcome.timeRemain = left.countdown }
    active: false
    anchors.fill: parent
    onVisibleChanged: if (visible) opening.restart()
    onBackAsked: closeAsked()

    component Thing: RewardTile {
        width: 92; height: 146
        picture: main; second: other; name: caption; value: amount
        Picture {
            id: main
            x: other.active ? 2 : (92 - width) / 2; width: other.active ? 50 : amount.text ? 56 : 74
            height: width
            tint: source.startsWith("icons/") ? Theme.ivory : "white"
        }
        Picture { id: other; x: 38; y: 26; width: 50; height: 50; active: false }
        NumberLabel {
            id: amount
            width: 92; y: 52; height: 34
            alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ivory; font: Theme.small
        }
        Caption {
            id: caption
            x: 4; width: 84; y: 79; height: 66
            alignment: Qt.AlignHCenter | Qt.AlignTop
            maxLines: 2; shrinks: true; color: Theme.ivory; opacity: 0.8; font: Theme.small
        }
    }
    component Pack: NewbieOfferPack {
        id: pack
        property color tone
        property string treasure
        property alias face: price.face
        width: 680; height: 340
        things: inside
        Plate {
            anchors.fill: parent
            radius: 46; color: Qt.lighter(pack.tone, 1.25); lower: Qt.darker(pack.tone, 1.7)
            edge: Qt.lighter(pack.tone, 1.7); edgeWidth: 3; shadow: 18
        }
        Picture {
            x: Theme.from(-70, width, 680); y: -50; width: 380; height: 380
            source: "particles/glow"; tint: Theme.glow; opacity: 0.6
        }
        Picture { x: Theme.from(2, width, 680); y: 54; width: 208; height: 208; source: pack.treasure }
        Caption {
            x: Theme.from(220, width, 680); y: 10; width: 430; height: 54
            alignment: Theme.start | Qt.AlignVCenter
            en: pack.nameEn; fa: pack.nameFa
            maxLines: 1; shrinks: true; font: Theme.title
        }
        RewardRows {
            id: inside
            x: Theme.from(208, width, 680); y: 66
            across: true; spacing: 0; mirrored: Language.farsi; tile: Component { Thing { } }
        }
        PriceButton {
            id: price
            x: Theme.from(220, width, 680); y: 234; width: 430; height: 92
            en: pack.priceEn; fa: pack.priceFa
            before: pack.before; discount: pack.discount ? pack.discount + "%" : ""
            onClicked: pack.BuyPack()
        }
    }

    Veil { share: 0.88; onTapped: popup.closeAsked() }
    Picture {
        id: light
        x: -190; y: panel.y - 480; width: 1100; height: 1100
        source: "look/rays"; tint: Theme.gold; opacity: 0.4
    }
    Touchable {
        id: panel
        property real lift: 0
        y: (parent.height - height) / 2 + lift; width: parent.width; height: packs.y + packs.height
        Gilded { x: 120; y: 0; width: 480; height: 124; text: Language.farsi ? "خوش آمدی!" : "Welcome!" }
        TimeLeft { id: left; x: (720 - width) / 2; y: 128 }
        Rows {
            id: packs
            x: 20; y: 184; spacing: 14
            Pack { id: small; tone: Theme.jade; treasure: "treasures/coins2"; face: Theme.turquoise }
            Pack { id: medium; tone: Theme.lapis; treasure: "treasures/coins4"; face: Theme.turquoise }
            Pack { id: big; tone: Theme.violet; treasure: "treasures/coins5" }
        }
        IconButton {
            x: Theme.from(630, width, 720); y: 22
            icon: "close"; face: Theme.violetDeep
            onClicked: popup.closeAsked()
        }
    }
    ParallelAnimation {
        id: opening
        NumberAnimation {
            target: light; property: "rotation"; from: -40; to: 0; duration: 900; easing.type: Easing.OutCubic
        }
        NumberAnimation {
            target: panel; property: "lift"; from: 70; to: 0; duration: 230; easing.type: Easing.OutBack
        }
        NumberAnimation { target: panel; property: "opacity"; from: 0; to: 1; duration: 160 }
    }
}
