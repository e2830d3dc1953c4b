import QtQuick
import Tavirel

// A row of a list: an icon, a title and a note. Children are placed at its end.
Button {
    id: row

    property string icon
    property alias picture: mark // for other pictures than icons
    property alias en: title.en
    property alias fa: title.fa
    property alias label: title
    property alias subEn: noteLabel.en
    property alias subFa: noteLabel.fa
    property alias subLabel: noteLabel
    property bool light: false // for light backgrounds
    default property alias end: ending.data

    width: 640; height: 104

    Plate {
        anchors.fill: parent
        radius: 28
        color: row.light ? (row.pressed ? Theme.sandDeep : Theme.sand)
            : row.pressed ? Theme.raised
            : Theme.deep
        edge: Theme.line; edgeWidth: row.light ? 0 : 2
    }
    Picture {
        id: mark
        active: !!source
        x: Language.farsi ? row.width - width - 24 : 24
        anchors.verticalCenter: parent.verticalCenter
        width: 52; height: 52
        source: row.icon ? "icons/" + row.icon : ""
        tint: row.light ? Theme.felt : Theme.mist
    }
    Column {
        x: Language.farsi ? ending.width + 28 : mark.active ? 94 : 28
        width: row.width - 28 - (mark.active ? 94 : 28) - ending.width
        anchors.verticalCenter: parent.verticalCenter
        opacity: row.usable ? 1 : 0.45
        Caption {
            id: title
            width: parent.width
            alignment: Language.farsi ? Qt.AlignRight : Qt.AlignLeft; font: Theme.row
            color: row.light ? Theme.ink : Theme.ivory
            maxLines: 1; shrinks: true
        }
        Caption {
            id: noteLabel
            active: !!text
            width: parent.width
            alignment: title.alignment; font: Theme.note
            color: row.light ? Theme.faded : Theme.mist
            maxLines: 1; shrinks: true
        }
    }
    SceneObject {
        id: ending
        width: childrenRect.width; height: childrenRect.height
        x: Language.farsi ? 18 : row.width - width - 18
        anchors.verticalCenter: parent.verticalCenter
    }
}
