import QtQuick
import Tavirel

// Small pictures that rise when it is shown. They stop, so that an idle screen needs no processor time.
//     Drift { source: "particles/petal"; breadth: 400; reach: 300 }
Particles {
    property real reach: 300

    autoPlay: true
    rate: 9; duration: 2.4
    lifetime: 2.6; speed: reach / 2; spread: 40; size: 26
    tint: Theme.glow
}
