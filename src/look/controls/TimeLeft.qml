import QtQuick
import Tavirel

// A countdown with a clock icon. It is red in the last minute.
SceneObject {
    id: pill

    property alias countdown: label
    property bool light: false // for light backgrounds
    readonly property bool urgent: label.text.length < 7 && label.text.startsWith("00m")

    width: label.implicitWidth + 66; height: 46

    Plate {
        anchors.fill: parent
        radius: 23; color: pill.urgent ? Theme.pomegranate : pill.light ? Theme.sand : Theme.dim
    }
    Picture {
        x: 12; y: 9; width: 28; height: 28
        source: "icons/clock"; tint: pill.urgent ? Theme.ivory : pill.light ? Theme.faded : Theme.saffron
    }
    Countdown {
        id: label
        x: 48; width: implicitWidth; height: parent.height
        alignment: Qt.AlignVCenter
        color: pill.light && !pill.urgent ? Theme.ink : Theme.ivory; font: Theme.label
    }
}
