import QtQuick
import Tavirel

// A player in a list: portrait, name and a note. Children are placed at its end.
Button {
    id: row

    property alias frame: portrait // filled like a seat at the table
    property alias name: title
    property alias badge: mark
    property bool favorite: false
    property alias note: noteLabel
    property bool online: false
    property bool mine: false // highlighted
    property string place // in a ranking
    default property alias end: ending.data

    readonly property int lead: place ? 92 : 20

    width: 680; height: 116

    Plate {
        anchors.fill: parent
        radius: 30
        color: row.pressed ? Theme.raised : row.mine ? Theme.cardLit : Theme.card
        lower: row.pressed ? Theme.raised : row.mine ? Theme.card : Theme.cardEnd
        edge: row.mine ? Theme.saffron : Theme.line; edgeWidth: row.mine ? 3 : 2
    }
    Picture {
        active: !!row.place && row.place < 4
        x: Theme.from(16, 70, row.width)
        anchors.verticalCenter: parent.verticalCenter
        width: 70; height: 70
        source: active ? "ui/medal" + row.place : ""
    }
    NumberLabel {
        active: !!row.place
        x: Theme.from(10, 82, row.width); y: row.place < 4 ? 7 : 0
        width: 82; height: parent.height
        text: row.place
        alignment: Qt.AlignCenter; maxLines: 1; shrinks: true
        color: row.place < 4 ? Theme.ink : row.mine ? Theme.saffron : Theme.mist; font: Theme.row
    }
    AvatarFrame {
        id: portrait
        x: Theme.from(row.lead, width, row.width)
        anchors.verticalCenter: parent.verticalCenter
        width: 88; height: 88
        plate: false
    }
    Plate {
        visible: row.online
        x: portrait.x + 64; y: row.height / 2 + 18
        width: 26; height: 26
        radius: 13
        color: Theme.online
        edge: Theme.cardEnd; edgeWidth: 4
    }
    Column {
        id: texts
        readonly property real room: row.width - row.lead - 108 - (ending.width ? ending.width + 34 : 20)
        x: Theme.from(row.lead + 108, room, row.width)
        width: room
        anchors.verticalCenter: parent.verticalCenter
        Row {
            width: parent.width; height: 46
            spacing: 8
            layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight
            Caption {
                id: title
                width: Math.min(implicitWidth, texts.room - (mark.active ? 40 : 0) - (row.favorite ? 38 : 0))
                height: parent.height
                alignment: Theme.start | Qt.AlignVCenter; font: Theme.row
                maxLines: 1; shrinks: true
            }
            Picture {
                id: mark; active: false
                anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32
                source: "badges/blue"
            }
            Icon {
                active: row.favorite
                anchors.verticalCenter: parent.verticalCenter
                name: "star"; size: 30; tone: Theme.saffron
            }
        }
        Caption {
            id: noteLabel
            active: !!text
            width: parent.width; height: 36
            alignment: Theme.start | Qt.AlignVCenter
            color: Theme.mist; maxLines: 1; font: Theme.note
        }
    }
    Rows {
        id: ending
        x: Theme.from(row.width - width - 18, width, row.width)
        anchors.verticalCenter: parent.verticalCenter
        across: true; mirrored: Language.farsi; spacing: 10
    }
}
