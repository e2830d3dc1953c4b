import QtQuick
import Tavirel

// At the foot of a shortcut at home: how long there is time for it, or until it has something again.
SceneObject {
    x: (70 - width) / 2; y: 47; width: 98; height: 30
    Plate { anchors.fill: parent; radius: 15; color: "#FFD477"; lower: "#EFA42E"; edge: Theme.night; edgeWidth: 2 }
}
