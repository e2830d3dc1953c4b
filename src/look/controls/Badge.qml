import QtQuick
import Tavirel

// A notification count, or a dot without a text.
SceneObject {
    id: badge

    property alias text: number.text
    property alias label: number
    property color tone: Theme.pomegranate

    width: text ? Math.max(36, number.implicitWidth + 18) : 22
    height: text ? 36 : 22

    Plate {
        anchors.fill: parent
        radius: height / 2
        color: Qt.lighter(badge.tone, 1.15); lower: badge.tone
        edge: Theme.night; edgeWidth: 3
    }
    NumberLabel {
        id: number
        anchors.fill: parent
        alignment: Qt.AlignCenter
        color: Theme.ivory; font: Theme.small
    }
}
