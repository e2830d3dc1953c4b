import QtQuick
import Tavirel

// A voice message: a button to download, play or pause it, its waveform once it is downloaded, and its
// length.
Button {
    id: strip

    property bool here: false // already downloaded
    property bool playing: false
    property real progress: -1 // of the download, from 0 to 1
    property string wave // a picture
    property alias length: seconds.text

    width: 380; height: 70

    Plate {
        x: Theme.from(0, width, strip.width); y: 2; width: 66; height: 66
        radius: 33; color: Theme.ivory; opacity: strip.pressed ? 0.8 : 1
    }
    Picture {
        active: strip.progress < 0
        x: Theme.from(18, width, strip.width); y: 20; width: 30; height: 30
        source: strip.playing ? "icons/pause" : strip.here ? "icons/play" : "icons/down"
        tint: Theme.turquoiseDeep
    }
    Picture {
        active: strip.progress >= 0
        x: Theme.from(5, width, strip.width); y: 7; width: 56; height: 56
        source: "particles/ring"; tint: Theme.sandDeep
    }
    Picture {
        active: strip.progress > 0
        x: Theme.from(5, width, strip.width); y: 7; width: 56; height: 56
        source: "particles/ring"; tint: Theme.turquoiseDeep; filling: Picture.Radial; fill: strip.progress
    }
    Plate {
        x: Theme.from(80, width, strip.width); y: 8; width: strip.width - 160; height: 54
        radius: 16; color: strip.wave ? Theme.wave : Theme.dent
    }
    Picture {
        active: !!strip.wave
        x: Theme.from(88, width, strip.width); y: 11; width: strip.width - 176; height: 48
        source: strip.wave; keepShape: false
    }
    Caption {
        id: seconds
        x: Theme.from(strip.width - 72, 72, strip.width); width: 72; height: 70
        color: Theme.soft; font: Theme.small
    }
}
