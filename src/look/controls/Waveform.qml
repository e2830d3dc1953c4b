import QtQuick
import Tavirel

// The loudness of a voice over time. The part that was played is brighter.
Row {
    id: wave

    property var levels: [] // 0 to 1
    property real heard: 0 // 0 to 1
    property color tone: Theme.turquoise
    property color rest: Theme.faint

    height: 44
    spacing: 3

    Repeater {
        model: wave.levels
        Rectangle {
            required property real modelData
            required property int index
            anchors.verticalCenter: parent.verticalCenter
            width: 5; height: Math.max(6, wave.height * modelData)
            radius: 2.5
            color: index < wave.heard * wave.levels.length ? wave.tone : wave.rest
        }
    }
}
