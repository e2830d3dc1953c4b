import QtQuick
import Tavirel

// A slider, for example for the volume.
Slider {
    id: slider

    readonly property real share: (value - from) / (to - from)

    width: 400; height: 70
    opacity: usable ? 1 : 0.45

    Plate { y: 28; width: parent.width; height: 16; radius: 8; color: Theme.quiet }
    Plate {
        y: 28
        width: Math.round(Math.max(16, knob.x + knob.width / 2)); height: 16
        radius: 8
        sideways: true
        color: Theme.turquoise; lower: Theme.saffron
    }
    Plate {
        id: knob
        x: Math.round((parent.width - width) * slider.share); y: 12
        width: 48; height: 48
        radius: 24
        color: slider.pressed ? Theme.saffron : "white"; lower: slider.pressed ? Theme.saffron : Theme.sand
        shadow: 6
    }
}
