import QtQuick
import Tavirel

Image {
    property string name
    property color tone: Theme.ivory
    property int size: 40
    width: size; height: size
    sourceSize: Qt.size(size * 2, size * 2)
    source: name ? Theme.svg(Theme.icons[name], tone) : ""
}
