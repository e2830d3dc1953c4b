import QtQuick
import Tavirel

// A picture in full screen.
Popup {
    id: page

    Component.onCompleted: viewer.image = picture
    active: false
    anchors.fill: parent
    onBackAsked: viewer.Close()

    Veil { share: 0.94; tone: "black"; onTapped: viewer.Close() }
    RawImage { id: picture; anchors.fill: parent; fills: false }
    Spinner { active: viewer.loading; anchors.centerIn: parent; width: 96; height: 96 }
    IconButton {
        x: Theme.from(page.width - 90, width, page.width); y: 20
        icon: "close"
        onClicked: viewer.Close()
    }
}
