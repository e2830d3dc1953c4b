import QtQuick
import Tavirel

// A category of online games. The first one is the largest; closed ones are darker and say why.
CategoryItem {
    id: card

    property bool hot: false // shown above the others
    property real growth: 1 // larger if there is room
    readonly property bool large: place === 0 && !hot
    readonly property bool open: !coverEn
    readonly property color tone: open ? mapColor : Theme.raised

    width: 680; height: hot ? 130 : Math.round((large ? 372 : 208) * growth)
    scale: revealed ? pressed && open ? 0.97 : 1 : 0.8
    opacity: revealed ? 1 : 0
    Behavior on scale { NumberAnimation { duration: 180; easing.type: Easing.OutBack } }
    Behavior on opacity { NumberAnimation { duration: 120 } }

    Plate {
        anchors.fill: parent
        radius: 44
        color: Qt.lighter(card.tone, 1.3); lower: Qt.darker(card.tone, 1.7)
        edge: card.open ? Qt.lighter(card.tone, 1.7) : Theme.line; edgeWidth: 3; shadow: 16
    }
    Picture {
        x: art.x + art.width / 2 - width / 2; y: art.y + art.height / 2 - height / 2
        width: card.large ? 640 : card.hot ? 200 : 360; height: width
        source: "particles/glow"; tint: Theme.glow; opacity: card.open ? 0.34 : 0.08
    }
    Picture {
        id: art
        x: card.large ? (680 - width) / 2 : Theme.from(card.hot ? 24 : 660 - width, width, 680)
        y: card.large ? -30 : card.hot ? 8 : card.height - height - 4
        width: card.hot ? 160 : card.large ? 420 * card.growth : 150 + 150 * Math.min(card.growth, 1.3)
        height: width * 5 / 7
        source: Language.farsi ? card.iconFa : card.iconEn
        opacity: card.open ? 1 : 0.4
    }
    Drift {
        active: !!source && card.open && card.revealed
        x: art.x + art.width / 2; y: art.y + art.height
        source: card.particle; breadth: art.width * 0.8; reach: art.height * 0.8
    }
    Plate {
        visible: card.large
        x: 3; y: card.height - 202; width: 674; height: 199
        radius: 0; lowerRadius: 41; color: "transparent"; lower: Theme.shade
    }
    Column {
        x: Theme.from(card.hot ? 210 : 34, width, 680)
        y: card.large ? card.height - 138 : (card.height - height) / 2
        width: card.large ? 380 : card.hot ? 430 : 330
        Caption {
            width: parent.width; height: card.large ? 62 : 52
            en: card.nameEn; fa: card.nameFa
            alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true
            font: card.large ? Theme.large : Theme.title
        }
        Row {
            visible: !card.open || card.players > 0
            width: parent.width; height: 40
            spacing: 10
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Icon {
                active: !card.open
                anchors.verticalCenter: parent.verticalCenter
                name: "lock"; size: 28; tone: Theme.saffron
            }
            Plate {
                visible: card.open && card.players > 0
                anchors.verticalCenter: parent.verticalCenter; width: 14; height: 14
                radius: 7; color: Theme.online
            }
            Caption {
                readonly property string number: Theme.grouped(card.players)
                readonly property string tables: Theme.grouped(card.tables)
                width: Math.min(implicitWidth, parent.width - 40); height: 40
                en: card.coverEn
                    || (card.players < 1 ? ""
                        : card.hot ? "Popular today: " + number
                        : (card.players === 1 ? "1 player" : number + " players") + (card.tables === 1
                            ? ", 1 table" : card.tables > 1 ? ", " + tables + " tables" : ""))
                fa: card.coverFa
                    || (card.players < 1 ? ""
                        : card.hot ? "امروز داغ است: " + number + " نفر"
                        : number + " بازیکن" + (card.tables > 0 ? "، " + tables + " میز" : ""))
                color: card.open ? Theme.ivory : Theme.mist
                maxLines: 1; shrinks: true; font: Theme.label
            }
        }
    }
    ActionButton {
        active: card.large && card.open
        x: Theme.from(432, width, 680); y: card.height - 126; width: 218; height: 100
        en: "Play"; fa: "بازی"
        onClicked: card.Press()
    }
}
