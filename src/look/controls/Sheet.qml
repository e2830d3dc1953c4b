import QtQuick
import Tavirel

// A panel that rises from the bottom of the screen, for many options: stickers, phrases, or actions for a
// message or a player. The screen above stays visible, and a tap on it closes the sheet.
Popup {
    id: sheet

    property alias en: title.en
    property alias fa: title.fa
    property int sheetHeight: 520
    default property alias content: body.data
    signal closeAsked()

    active: false
    anchors.fill: parent
    onVisibleChanged: if (visible) rising.restart()
    onBackAsked: closeAsked()

    Veil { share: 0.45; onTapped: sheet.closeAsked() }
    Touchable { // blocks touches below the sheet
        id: panel

        property real lift: 0

        y: parent.height - height + lift
        width: parent.width; height: sheet.sheetHeight

        NumberAnimation {
            id: rising
            target: panel; property: "lift"; from: panel.height; to: 0; duration: 220
            easing.type: Easing.OutCubic
        }

        Plate {
            anchors.fill: parent
            radius: 44; lowerRadius: 0; color: Theme.raised; lower: Theme.deep; edge: Theme.line; edgeWidth: 3
            shadow: 20
        }
        Plate { x: (parent.width - width) / 2; y: 14; width: 76; height: 8; radius: 4; color: Theme.faint }
        Caption {
            id: title; active: !!text
            x: 30; y: 32; width: parent.width - 60; height: 48
            alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true; font: Theme.row
        }
        Item { id: body; y: title.active ? 92 : 40; width: parent.width; height: parent.height - y }
    }
}
