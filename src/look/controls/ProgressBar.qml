import QtQuick
import Tavirel

SceneObject {
    id: bar

    property real value: 0 // from 0 to 1
    property color tone: Theme.turquoise
    property bool light: false // for light backgrounds
    property color ground: light ? Theme.sandDeep : Theme.raised
    property bool glides: true // animates changes; turn it off if the value itself is animated
    property string count // "3 / 12"; Persian uses words, which can't be misread backwards
    property alias label: caption

    width: 400; height: 22

    Plate { anchors.fill: parent; radius: height / 2; color: bar.ground }
    Plate { // grows in reading direction
        x: Theme.from(0, width, parent.width)
        width: Math.round(Math.max(parent.height, parent.width * Math.min(1, bar.value)))
        height: parent.height
        visible: bar.value > 0
        radius: height / 2
        sideways: true
        color: Language.farsi ? Theme.saffron : bar.tone; lower: Language.farsi ? bar.tone : Theme.saffron
        gloss: true
        Behavior on width {
            enabled: bar.glides
            NumberAnimation { duration: 250; easing.type: Easing.OutCubic }
        }
    }
    Caption {
        id: caption
        active: !!text
        anchors.fill: parent
        en: bar.count; fa: bar.count.replace("/", "از")
        color: bar.light ? Theme.ink : Theme.ivory; font: Theme.small
    }
}
