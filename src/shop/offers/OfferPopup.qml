import QtQuick
import Tavirel

// The special offer, which shows its contents before its price.
Popup {
    id: popup

    signal closeAsked()

    readonly property bool hasMore: !!offer.choice || offer.stickers.length > 0 // besides amounts

    Component.onCompleted: { offer.things = things; offer.points = points; offer.time = left.countdown }
    active: false
    anchors.fill: parent
    onVisibleChanged: if (visible) landing.restart()
    onBackAsked: closeAsked()

    component Choice: Button {
        id: choice
        property int place
        property string picture
        readonly property bool chosen: offer.chosen === place
        width: 150; height: 150
        onClicked: offer.chosen = place
        Plate {
            anchors.fill: parent
            radius: 75; color: choice.chosen ? Theme.glow : "transparent"
            lower: choice.chosen ? Theme.goldDeep : "transparent"
        }
        AvatarFrame {
            active: offer.choice === "avatar"
            x: 12; y: 12; width: 126; height: 126
            plate: false; portrait.source: choice.picture; border.source: "borders/level6"
        }
        Picture {
            active: offer.choice === "back_card"
            x: 31; y: 12; width: 88; height: 126
            source: choice.picture
        }
        Plate {
            visible: choice.chosen
            x: 104; y: 102; width: 46; height: 46
            radius: 23; color: Theme.online; edge: "white"; edgeWidth: 4
        }
        Picture {
            active: choice.chosen
            x: 115; y: 113; width: 24; height: 24
            source: "icons/check"; tint: Theme.night
        }
    }

    Veil { share: 0.86; onTapped: popup.closeAsked() }
    SceneObject { // centred for each height
        y: Math.max(0, (popup.height - (popup.hasMore ? 1248 : 1120)) / 2); width: 720; height: 1248

        Picture {
            id: light
            x: -190; y: -210; width: 1100; height: 1100
            source: "look/rays"; tint: Theme.gold; opacity: 0.5
        }
        Picture {
            x: -90; y: -130; width: 900; height: 900
            source: "particles/glow"; tint: Theme.glow; opacity: 0.6
        }
        Touchable {
            x: 40; y: 470; width: 640; height: popup.hasMore ? 748 : 620
            Plate { anchors.fill: parent; radius: 50; color: Theme.paper; lower: Theme.paperEnd; shadow: 26 }
        }
        Picture { id: present; x: 130; y: 96; width: 460; height: 460; source: "treasures/gift_violet" }
        Picture { x: 34; y: 330; width: 190; height: 190; source: "treasures/coins2" }
        Picture { x: 496; y: 322; width: 200; height: 200; source: "treasures/tickets2" }
        Gilded {
            x: Theme.from(24, width, 720); y: 30; width: 580; height: 120
            text: Language.farsi ? offer.titleFa : offer.titleEn
        }
        IconButton {
            x: Theme.from(620, width, 720); y: 40
            icon: "close"; face: Theme.violetDeep
            onClicked: popup.closeAsked()
        }
        TimeLeft { id: left; x: (720 - width) / 2; y: 538; light: true }
        TournamentBadge { id: points; x: (720 - width) / 2; y: 476 }

        ParallelAnimation { // the light turns once, and the gift lands
            id: landing
            NumberAnimation {
                target: light; property: "rotation"; from: -40; to: 0; duration: 900
                easing.type: Easing.OutCubic
            }
            NumberAnimation {
                target: present; property: "y"; from: -60; to: 96; duration: 420
                easing.type: Easing.OutBounce
            }
        }

        RewardRows {
            id: things
            anchors.horizontalCenter: parent.horizontalCenter; y: 600; scale: 0.8; transformOrigin: Item.Top
            columns: 4; spacing: 14; mirrored: Language.farsi; tile: Component { GiftTile { } }
        }
        Caption {
            x: 70; y: 782; width: 580; height: 44
            en: offer.choice ? "Plus one of these:"
                : offer.stickers.length ? "Plus stickers for your chats:"
                : offer.descriptionEn
            fa: offer.choice ? "و یکی از این دو مال تو:"
                : offer.stickers.length ? "و استیکرهایی برای گفتگوهایت:"
                : offer.descriptionFa
            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
        Rows {
            active: !!offer.choice
            anchors.horizontalCenter: parent.horizontalCenter
            y: 834; across: true; spacing: 44; mirrored: Language.farsi
            Choice { place: 0; picture: offer.first }
            Choice { place: 1; picture: offer.second }
        }
        Rows {
            active: offer.stickers.length > 0 && !offer.choice
            anchors.horizontalCenter: parent.horizontalCenter
            y: 834; across: true; spacing: 20; mirrored: Language.farsi
            Repeater {
                model: offer.stickers
                SceneObject {
                    id: sticker
                    required property string modelData
                    readonly property bool isHint: modelData.startsWith("icons/")
                    width: 160; height: 156
                    Plate { anchors.fill: parent; radius: 36; color: Theme.sand }
                    Gif {
                        x: sticker.isHint ? 42 : 6; y: sticker.isHint ? 40 : 4
                        width: sticker.isHint ? 76 : 148; height: width
                        source: sticker.modelData; tint: sticker.isHint ? Theme.faded : "white"
                    }
                }
            }
        }
        ActionButton {
            active: offer.stickersMissed
            x: 210; y: 866; width: 300; height: 92
            face: Theme.turquoise; icon: "retry"
            en: "Try again"; fa: "دوباره بگیر"
            onClicked: offer.DownloadSticker()
        }
        PriceButton {
            x: 110; y: popup.hasMore ? 1010 : 890; width: 500; height: 138
            en: offer.priceEn; fa: offer.priceFa
            before: offer.before; discount: offer.discount ? offer.discount + "%" : ""
            onClicked: offer.Buy()
        }
        Caption {
            active: popup.hasMore
            x: 70; y: 1156; width: 580; height: 40
            en: offer.descriptionEn; fa: offer.descriptionFa
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
        }
    }
}
