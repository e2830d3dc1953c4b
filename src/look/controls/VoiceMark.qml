import QtQuick
import Tavirel

// The state of a player's microphone: on, speaking or muted.
SceneObject {
    id: mark

    property bool speaks: false
    property bool muted: false

    width: 44; height: 44

    Picture {
        id: wave
        active: mark.speaks && !mark.muted
        anchors.centerIn: parent
        width: 78; height: 78
        source: "particles/ring"
        tint: Theme.online
        SequentialAnimation {
            running: wave.visible
            loops: Animation.Infinite
            ParallelAnimation {
                NumberAnimation {
                    target: wave; property: "scale"; from: 0.6; to: 1.1; duration: 700
                    easing.type: Easing.OutCubic
                }
                NumberAnimation { target: wave; property: "opacity"; from: 0.9; to: 0; duration: 700 }
            }
            PauseAnimation { duration: 150 }
        }
    }
    Plate {
        anchors.fill: parent
        radius: 22; color: mark.muted ? Theme.pomegranate : mark.speaks ? Theme.online : Theme.raised
        edge: Theme.night; edgeWidth: 3
    }
    Picture {
        anchors.centerIn: parent; width: 24; height: 24
        source: mark.muted ? "icons/micoff" : "icons/mic"
        tint: mark.speaks && !mark.muted ? Theme.night : Theme.ivory
    }
}
