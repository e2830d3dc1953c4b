import QtQuick
import Tavirel

// A popup with a header. It dims the screen, and rises and fades in when it is shown. The content is placed
// below the header.
Popup {
    id: popup

    property alias en: titleLabel.en
    property alias fa: titleLabel.fa
    property alias title: titleLabel
    property int panelHeight: 440
    property bool canClose: true // by its close button, or a tap outside
    property bool backCloses: canClose // if false, the back key emits backAsked
    property color tone: Theme.felt
    property InputField typed // has the focus from the start; otherwise, no field below gets it
    default property alias content: body.data
    signal closeAsked()

    active: false
    anchors.fill: parent
    onVisibleChanged: {
        if (!visible)
            return
        opening.restart()
        const first = typed || popup
        first.forceActiveFocus()
    }
    onBackAsked: if (backCloses) closeAsked()

    Veil { share: 0.76 * panel.opacity; blurs: true; onTapped: if (popup.canClose) popup.closeAsked() }
    Touchable { // blocks touches below the popup
        id: panel

        property real lift: 0

        width: 620; height: popup.panelHeight
        anchors { centerIn: parent; verticalCenterOffset: lift }

        ParallelAnimation {
            id: opening
            NumberAnimation {
                target: panel; property: "lift"; from: 70; to: 0; duration: 230; easing.type: Easing.OutBack
            }
            NumberAnimation { target: panel; property: "opacity"; from: 0; to: 1; duration: 160 }
        }

        Plate { anchors.fill: parent; radius: 44; color: Theme.paper; lower: Theme.paperEnd; shadow: 26 }
        Plate {
            width: parent.width; height: 108
            radius: 44; lowerRadius: 0
            color: Qt.lighter(popup.tone, 1.25); lower: popup.tone
        }
        Caption {
            id: titleLabel
            x: 100; width: parent.width - 200; height: 108
            font: Theme.title
            maxLines: 1; shrinks: true
        }
        IconButton {
            active: popup.canClose
            x: Language.farsi ? 20 : parent.width - width - 20; y: 19
            icon: "close"
            face: Qt.darker(popup.tone, 1.3)
            onClicked: popup.closeAsked()
        }
        Item { id: body; y: 108; width: parent.width; height: parent.height - 108 }
    }
}
