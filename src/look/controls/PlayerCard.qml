import QtQuick
import Tavirel

// A player as a card, for example in a waiting room. Without a player, it shows a free place.
Button {
    id: card

    property alias frame: portrait // filled like a seat at the table
    property alias name: title
    property alias badge: mark
    property alias note: noteLabel
    property alias free: place // the text of a free place
    property bool taken: true
    property bool chosen: false
    property color tone: Theme.raised // his team's colour

    width: 212; height: 262

    Plate {
        anchors.fill: parent
        radius: 36
        color: card.taken ? Qt.lighter(card.tone, card.pressed ? 1 : 1.2) : Theme.dent
        lower: card.taken ? Qt.darker(card.tone, 1.35) : Theme.dent
        edge: card.chosen ? Theme.saffron : card.taken ? Qt.lighter(card.tone, 1.45) : Theme.line
        edgeWidth: card.chosen ? 5 : 2
        shadow: card.taken ? 10 : 0
    }
    SceneObject {
        active: !card.taken
        anchors.fill: parent
        Plate {
            x: (parent.width - 104) / 2; y: 38; width: 104; height: 104
            radius: 52; color: "#1A5CC9B8"; edge: Theme.faint; edgeWidth: 3
        }
        Picture {
            x: (parent.width - 46) / 2; y: 67; width: 46; height: 46
            source: "icons/plus"; tint: Theme.mist
        }
        Caption {
            id: place
            x: 12; y: 158; width: parent.width - 24; height: 76
            en: "Free"; fa: "خالی"
            color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.label
        }
    }
    SceneObject {
        active: card.taken
        anchors.fill: parent
        AvatarFrame {
            id: portrait
            x: (parent.width - width) / 2; y: 26; width: 128; height: 128
            plate: false
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 164; height: 44
            spacing: 6
            Caption {
                id: title
                width: Math.min(implicitWidth, card.width - 24 - (mark.active ? 36 : 0))
                height: parent.height
                font: Theme.label
                maxLines: 1; shrinks: true
            }
            Picture {
                id: mark; active: false
                anchors.verticalCenter: parent.verticalCenter; width: 30; height: 30
                source: "badges/blue"
            }
        }
        Caption {
            id: noteLabel
            x: 12; y: 206; width: parent.width - 24; height: 36
            color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
        }
    }
}
