import QtQuick
import Tavirel

// A popup: the game behind it dims, the panel rises a little and fades in.
SceneObject {
    id: popup
    property string en
    property string fa
    property int panelHeight: 440
    property bool canClose: true // by a tap beside it
    default property alias content: body.data
    signal closeAsked()

    active: false
    anchors.fill: parent
    onActiveChanged: if (active) opening.restart()

    Button { anchors.fill: parent; onClicked: if (popup.canClose) popup.closeAsked()
        Rectangle { id: shade; anchors.fill: parent; color: "#04191B"; opacity: 0.72 } }
    Touchable {
        id: panel
        x: 50; width: parent.width - 100; height: popup.panelHeight
        y: (parent.height - height) / 2 + rise
        property real rise: 0
        ParallelAnimation {
            id: opening
            NumberAnimation { target: panel; property: "rise"; from: 40; to: 0; duration: 200; easing.type: Easing.OutCubic }
            NumberAnimation { target: panel; property: "opacity"; from: 0; to: 1; duration: 160 }
            NumberAnimation { target: shade; property: "opacity"; from: 0; to: 0.72; duration: 160 }
        }
        Rectangle { anchors.fill: parent; radius: 44; color: Theme.ivory }
        Rectangle { width: parent.width; height: 108; radius: 44; color: Theme.felt
            Rectangle { y: 60; width: parent.width; height: 48; color: Theme.felt } }
        Say {
            width: parent.width; height: 108; alignment: Qt.AlignCenter; maxLines: 1
            en: popup.en; fa: popup.fa; color: Theme.ivory; font { pixelSize: 38; weight: Font.ExtraBold }
        }
        Item { id: body; y: 108; width: parent.width; height: parent.height - 108 }
    }
}
