import QtQuick
import Tavirel

// The part of a duel before its first trick, in the middle of the table.
DuelBoard {
    id: board

    readonly property real middle: 130 + (height - 460) / 2
    signal chosen(bool first)

    anchors.fill: parent
    pairPanel: pair
    firstPlaceCard: openPlace
    secondPlaceCard: otherPlace
    yesButton: keep
    noButton: other
    removeCardPanel: gifts
    removeCardPlaces: [first.place, second.place, third.place]

    component Pick: Button { // a card of the last pair
        width: 264; height: 364
        Plate { anchors.fill: parent; radius: 36; color: "#33F4B63F"; edge: Theme.saffron; edgeWidth: 4 }
    }
    SceneObject {
        id: pair
        active: false
        x: 0; y: board.middle - 250; width: 720; height: 460
        Picture {
            x: -140; y: -270; width: 1000; height: 1000
            source: "particles/glow"; tint: Theme.glow; opacity: 0.16
        }
        Plate {
            visible: board.isMine && !board.isLastPair
            x: Theme.from(70, width, 720); y: 0; width: 264; height: 364
            radius: 36; color: "#33F4B63F"; edge: Theme.saffron; edgeWidth: 4
        }
        Pick {
            active: board.isMine && board.isLastPair
            x: Theme.from(70, width, 720)
            onClicked: board.chosen(true)
        }
        Pick {
            active: board.isMine && board.isLastPair
            x: Theme.from(386, width, 720)
            onClicked: board.chosen(false)
        }
        SceneObject { id: openPlace; x: Theme.from(202, 0, 720); y: 182; scale: board.isMine ? 1.5 : 1 }
        SceneObject { id: otherPlace; x: Theme.from(518, 0, 720); y: 182; scale: board.isMine ? 1.5 : 1 }
        Row { // one mark per pair, golden once it is done
            anchors.horizontalCenter: parent.horizontalCenter
            y: 374; spacing: 5
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Repeater {
                model: 21
                Plate {
                    required property int index
                    width: 16; height: 10
                    radius: 5; color: index < board.chosenPairs ? Theme.saffron : Theme.faint
                }
            }
        }
        Caption {
            active: !board.isMine
            x: 60; y: 396; width: 600; height: 46
            en: "Your rival is choosing"; fa: "حریف انتخاب می‌کند"
            color: Theme.mist; font: Theme.label
        }
        Caption {
            active: board.isMine && board.isLastPair
            x: 60; y: 396; width: 600; height: 46
            en: "The last two: take one"; fa: "دو کارت آخر: یکی را بردار"
            font: Theme.label
        }
        ActionButton {
            id: keep; active: false
            x: Theme.from(70, width, 720); y: 394; width: 264; height: 100; font: Theme.row
            en: "Keep it"; fa: "برمی‌دارم"
            onClicked: board.chosen(true)
        }
        ActionButton {
            id: other; active: false
            x: Theme.from(386, width, 720); y: 394; width: 264; height: 100; font: Theme.row
            en: "The other"; fa: "بعدی را می‌خواهم"
            face: Theme.turquoise
            onClicked: board.chosen(false)
        }
    }
    Panel {
        id: gifts
        active: false
        x: 40; y: board.middle - 200; width: 640; height: 400
        Caption {
            x: 20; y: 24; width: 600; height: 54
            en: board.toRemove === 3 ? "Discard three cards" : "Discard two cards"
            fa: board.toRemove === 3 ? "سه کارت را کنار بگذار" : "دو کارت را کنار بگذار"
            maxLines: 1; shrinks: true; font: Theme.title
        }
        Caption {
            readonly property int missing: board.toRemove - board.removed
            x: 20; y: 78; width: 600; height: 40
            en: missing > 0 ? missing + " more" : "Your rival is still choosing"
            fa: missing > 0 ? missing + " کارت دیگر" : "حریف هنوز انتخاب می‌کند"
            color: Theme.saffron; font: Theme.label
        }
        component Gift: SceneObject {
            id: gift
            property int index
            property int all
            property bool given
            property alias place: centre
            active: index < all
            x: Theme.from(320 + (index - (all - 1) / 2) * 186 - 84, 168, 640); y: 136; width: 168; height: 240
            Plate {
                anchors.fill: parent
                radius: 22; color: Theme.dent; edge: gift.given ? Theme.saffron : Theme.faint; edgeWidth: 3
            }
            Icon { active: !gift.given; x: 58; y: 94; name: "plus"; size: 52; tone: Theme.faint }
            SceneObject { id: centre; x: 84; y: 120 }
        }
        Gift { id: first; index: 0; all: board.toRemove; given: board.removed > 0 }
        Gift { id: second; index: 1; all: board.toRemove; given: board.removed > 1 }
        Gift { id: third; index: 2; all: board.toRemove; given: board.removed > 2 }
    }
}
