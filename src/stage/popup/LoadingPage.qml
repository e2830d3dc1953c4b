import QtQuick
import QtQuick.Window
import Tavirel

LoadingPanelHelper {
    property Item typed // had the focus, and gets it back

    anchors.fill: parent
    active: false
    text: words
    onVisibleChanged: {
        if (visible) {
            typed = Window.activeFocusItem
            forceActiveFocus()
        } else if (activeFocus && typed && typed.visible) {
            typed.forceActiveFocus()
        }
    }

    Veil { }
    SceneObject {
        anchors.centerIn: parent
        width: 560; height: 280
        Panel { anchors.fill: parent }
        Spinner { x: 230; y: 56; width: 100; height: 100 }
        Caption {
            id: words
            y: 190; width: parent.width; height: 60
            maxLines: 1; shrinks: true
            en: "One moment…"; fa: "یک لحظه…"
            font: Theme.row
        }
    }
}
