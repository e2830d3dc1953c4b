import QtQuick
import Tavirel

// At the foot of a shortcut at home: how long there is time for it, or until it has something again.
SceneObject {
    x: -12; y: 50; width: 94; height: 27
    Plate { anchors.fill: parent; radius: 13; color: "#FFD477"; lower: "#EFA42E"; edge: Theme.night; edgeWidth: 2 }
}
