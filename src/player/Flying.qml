import QtQuick
import Tavirel

// A coin or ticket that turns while it flies to its counter, above the popup that gives it.
CoinMove {
    property alias source: thing.source

    width: 60; height: 60; z: 2
    Solid {
        id: thing
        anchors.fill: parent
        NumberAnimation on turn { from: 0; to: 360; duration: 1100; loops: Animation.Infinite }
    }
}
