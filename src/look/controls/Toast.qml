import QtQuick
import Tavirel

// A short message that appears below the header and disappears by itself. Call PlayFromStart to show it.
Clips {
    id: toast

    property alias words: label
    property alias mark: mark
    property color tone: Theme.pomegranate
    property string icon: "warning"

    anchors.horizontalCenter: parent.horizontalCenter
    y: 130
    width: 640; height: 100
    opacity: 0

    clips: Clip {
        name: "show"
        SequentialAnimation {
            ParallelAnimation {
                NumberAnimation {
                    target: toast; property: "y"; from: 40; to: 130; duration: 240
                    easing.type: Easing.OutBack
                }
                NumberAnimation { target: toast; property: "opacity"; from: 0; to: 1; duration: 140 }
            }
            PauseAnimation { duration: 2600 }
            NumberAnimation { target: toast; property: "opacity"; to: 0; duration: 250 }
        }
    }

    Plate {
        anchors.fill: parent
        radius: 34
        color: Qt.lighter(toast.tone, 1.12); lower: toast.tone
        edge: Qt.darker(toast.tone, 1.5); edgeWidth: 3
        shadow: 16
    }
    Picture {
        id: mark
        x: Language.farsi ? parent.width - 76 : 24
        anchors.verticalCenter: parent.verticalCenter
        width: 52; height: 52
        source: "icons/" + toast.icon
    }
    Caption {
        id: label
        x: Language.farsi ? 24 : 88
        width: toast.width - 112; height: toast.height
        font: Theme.label
        maxLines: 2; shrinks: true
    }
}
