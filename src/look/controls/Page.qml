import QtQuick
import Tavirel

// A full screen: a header with a back button, the title and further buttons, and the content below, which
// fades in.
SceneObject {
    id: page

    property alias en: title.en
    property alias fa: title.fa
    property alias title: title
    property bool costs: false // shows the player's balance
    property alias canLeave: back.active
    property alias tools: ending.data // further buttons, placed from the header's end
    default property alias content: body.data
    readonly property real spare: height - 1280 // extra height of a longer screen
    signal backAsked()

    anchors.fill: parent
    active: false
    onVisibleChanged: if (visible) opening.restart()

    NumberAnimation { id: opening; target: body; property: "opacity"; from: 0; to: 1; duration: 180 }
    WholeWindow {
        Rectangle {
            width: parent.width; height: 110 - parent.y
            gradient: Gradient {
                GradientStop { position: 0; color: Theme.bar }
                GradientStop { position: 1; color: Theme.dim }
            }
        }
        Rectangle { y: 110 - parent.y; width: parent.width; height: 3; color: Theme.line }
    }
    IconButton {
        id: back
        x: Theme.from(20, width, page.width); y: 20
        icon: Language.farsi ? "forward" : "back"
        repeats: false // one step at a time, also within the page
        onClicked: page.backAsked()
    }
    Caption {
        id: title
        readonly property real room: page.width - 128 - (ending.width ? ending.width + 34 : 20)
        x: Theme.from(108, room, page.width); y: 20
        width: room; height: 70
        alignment: Theme.start | Qt.AlignVCenter; font: Theme.title
        maxLines: 1; shrinks: true
    }
    Rows {
        id: ending
        x: Theme.from(page.width - 20 - width, width, page.width); y: 20 + (70 - height) / 2
        across: true; mirrored: Language.farsi
        // leaves room for the title
        PurseView { active: page.costs; font: coins.length + tickets.length > 12 ? Theme.small : Theme.label }
    }
    Item { id: body; y: 112; width: parent.width; height: parent.height - 112 }
}
