import QtQuick
import Tavirel

// The drawer of stickers and phrases below a chat, with a tab for each pack, owned or for sale.
//     PackDrawerView { id: drawer; y: parent.height - height; height: 860 }
//     drawer.Open(PackDrawer.Stickers)
PackDrawer {
    id: drawer

    component Sticker: PackThingButton {
        width: 156; height: 148
        picture: art
        Plate { anchors.fill: parent; radius: 32; color: Theme.card; opacity: parent.pressed ? 1 : 0 }
        Gif {
            id: art
            y: -4; width: 156; height: 156; scale: parent.pressed ? 1.12 : 1
            Behavior on scale { NumberAnimation { duration: 120; easing.type: Easing.OutBack } }
        }
    }
    component Phrase: PackThingButton {
        id: phrase
        width: 332; height: 68
        words: caption
        Plate {
            anchors.fill: parent
            radius: 34; color: phrase.pressed ? Theme.jade : Theme.deep; edge: Theme.line; edgeWidth: 2
        }
        Caption {
            id: caption
            x: 18; width: parent.width - 36; height: parent.height
            color: Theme.ivory; maxLines: 1; shrinks: true; font: Theme.label
        }
    }
    component Strip: PackStrip {
        x: 22; y: 104; width: 676
        horizontal: true; vertical: false; padding: 12; mirrored: Language.farsi
    }
    component Heading: Caption {
        width: 420; height: 40
        alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.row
    }
    component Offer: PackOffer {
        id: offer
        width: 720; height: 240
        name: title
        count: number
        buy: price

        Plate {
            x: 20; width: 680; height: parent.height
            radius: 40; color: Theme.violetLight; lower: Theme.violetDeep; edge: Theme.lilac; edgeWidth: 2
            shadow: 8
        }
        Heading { id: title; x: Theme.from(48, width, 720); y: 14 }
        Picture {
            active: offer.badge > 0
            x: Theme.from(48 + title.implicitWidth + 8, width, 720); y: 18; width: 32; height: 32
            source: "icons/check"; tint: ["", "#5BC0EB", Theme.saffron, "#57A773"][offer.badge]
        }
        Caption {
            id: number
            x: Theme.from(48, width, 720); y: 52; width: 380; height: 34
            alignment: Theme.start | Qt.AlignVCenter; color: Theme.soft; font: Theme.note
        }
        PriceButton {
            id: price; active: !offer.isBought
            x: Theme.from(494, width, 720); y: 14; width: 186; height: 84
            currency: offer.currency; price: offer.price
        }
        ProgressBar {
            active: !offer.isHere && !offer.missed
            x: 60; y: parent.height / 2 + 24; width: 600; height: 20
            value: offer.share
        }
        ActionButton {
            active: offer.missed
            x: 190; y: parent.height - 122; width: 340; height: 92
            face: Theme.turquoise; icon: "retry"
            en: "Try again"; fa: "دوباره بگیر"
            onClicked: offer.Download()
        }
    }

    width: 720; height: 860
    active: false
    list: view
    tabs: strip
    onVisibleChanged: if (visible) rising.restart()

    WholeWindow {
        Rectangle {
            y: -parent.y; width: parent.width; height: parent.height
            gradient: Gradient {
                GradientStop { color: Theme.raised }
                GradientStop { position: 0.05; color: Theme.cardEnd }
            }
        }
    }
    NumberAnimation { id: rising; target: view; property: "opacity"; from: 0; to: 1; duration: 180 }

    SideList { id: strip; x: 14; y: 16; width: 692; height: 96; spacing: 10; padding: 6 }
    VirtualList { id: view; y: 122; width: 720; height: parent.height - 122; spacing: 8; padding: 6 }

    tab: Component {
        PackTab {
            id: pack
            readonly property bool chosen: index === drawer.chosenTab
            name: caption
            width: caption.text ? 200 : 92; height: 92
            Plate {
                anchors.fill: parent
                radius: 28; color: pack.chosen ? Qt.lighter(Theme.turquoise, 1.15) : Theme.deep
                lower: pack.chosen ? Theme.turquoise : Theme.deep; edge: Theme.line
                edgeWidth: pack.chosen ? 0 : 2
            }
            Picture { active: !!pack.picture; x: 10; y: 10; width: 72; height: 72; source: pack.picture }
            Caption {
                id: caption
                x: 14; width: 172; height: 92
                color: pack.chosen ? Theme.night : Theme.mist; maxLines: 2; shrinks: true; font: Theme.label
            }
            Icon {
                active: !!pack.icon
                anchors.centerIn: parent
                name: pack.icon; tone: pack.chosen ? Theme.night : Theme.mist; size: 46
            }
        }
    }
    heading: Component {
        SceneObject { width: 720; height: 50; Heading { x: Theme.from(30, width, 720); y: 6; width: 660 } }
    }
    hint: Component {
        SceneObject {
            width: 720; height: 50
            Caption {
                x: 30; width: 660; height: 40
                alignment: Theme.start | Qt.AlignVCenter; color: Theme.mist; maxLines: 1; font: Theme.note
            }
        }
    }
    stickers: Component {
        PackLine {
            width: 720; height: 148
            things: [first, second, third, fourth]
            Rows {
                x: 24; across: true; spacing: 16; mirrored: Language.farsi
                Sticker { id: first }
                Sticker { id: second }
                Sticker { id: third }
                Sticker { id: fourth }
            }
        }
    }
    phrases: Component {
        PackLine {
            width: 720; height: 70
            things: [first, second]
            Rows {
                x: 20
                across: true; spacing: 16; mirrored: Language.farsi
                Phrase { id: first }
                Phrase { id: second }
            }
        }
    }
    stickerOffer: Component {
        Offer {
            id: offered
            strip: seen
            Strip {
                id: seen; active: offered.isHere
                height: 130
                spacing: 6; thingWidth: 125
                thing: Component {
                    PackThingButton {
                        id: sticker
                        width: 125; height: 125
                        listens: false; picture: art
                        Gif { id: art; anchors.fill: parent }
                    }
                }
            }
        }
    }
    phraseOffer: Component {
        Offer {
            height: 188
            strip: seen
            Strip {
                id: seen
                height: 70
                spacing: 12; thingWidth: 296; thing: Component { Phrase { width: 296; listens: false } }
            }
        }
    }
}
