import QtQuick
import Tavirel

// One of several options, such as a phrase. For the views of a screen, use Tabs.
Button {
    id: tab

    property alias en: caption.en
    property alias fa: caption.fa
    property alias text: caption.text
    property alias label: caption
    property bool chosen: false

    width: 192; height: 66

    Plate {
        anchors.fill: parent
        radius: 33
        color: tab.chosen ? Qt.lighter(Theme.turquoise, 1.15) : Theme.deep
        lower: tab.chosen ? Theme.turquoise : Theme.deep
        edge: Theme.line; edgeWidth: tab.chosen ? 0 : 2
        opacity: tab.pressed ? 0.75 : 1
    }
    Caption {
        id: caption
        anchors { fill: parent; leftMargin: 16; rightMargin: 16 }
        font: Theme.label
        color: tab.chosen ? Theme.night : Theme.mist
        opacity: tab.usable ? 1 : 0.5
        maxLines: 1; shrinks: true
    }
}
