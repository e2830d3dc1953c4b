import QtQuick
import Tavirel

// What flies to its counter and turns on its way, over the popup that brings it.
CoinMove {
    property alias source: thing.source

    width: 60; height: 60; z: 2
    Solid {
        id: thing
        anchors.fill: parent
        NumberAnimation on turn { from: 0; to: 360; duration: 1100; loops: Animation.Infinite }
    }
}
