import QtQuick
import Tavirel

// A mark in one colour: gear, back, home… all in assets/art/icons.py.
Picture {
    property string name
    property color tone: Theme.ivory
    property int size: 40

    width: size; height: size
    source: name ? "icons/" + name : ""
    tint: tone
}
