import QtQuick
import Tavirel

// An icon in one colour. All icons are in assets/art/icons.py.
Picture {
    property string name
    property color tone: Theme.ivory
    property int size: 40

    width: size; height: size
    source: name ? "icons/" + name : ""
    tint: tone
}
