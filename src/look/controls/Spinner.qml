import QtQuick
import Tavirel

Picture {
    id: spinner

    width: 64; height: 64
    source: "ui/spinner"
    tint: Theme.saffron

    RotationAnimation on rotation {
        running: spinner.visible
        from: 0; to: 360
        duration: 900
        loops: Animation.Infinite
    }
}
