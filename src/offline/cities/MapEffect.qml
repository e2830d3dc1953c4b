import QtQuick
import Tavirel

// What falls over a map's picture for a moment, when the map comes to the middle.
Particles {
    x: 280; y: 60
    rate: 14; duration: 1.6; lifetime: 2; size: 34
    speed: 180; direction: 270; spread: 165; gravity: 40
}
