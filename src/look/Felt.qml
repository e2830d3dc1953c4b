import QtQuick
import Tavirel

// The green ground with its faint lattice of stars, drawn from one small tile.
Item {
    property real lattice: 0.06

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#0C3B3C" }
            GradientStop { position: 0.55; color: "#0E4F48" }
            GradientStop { position: 1; color: Theme.night }
        }
    }
    Image {
        anchors.fill: parent
        fillMode: Image.Tile
        opacity: parent.lattice
        sourceSize: Qt.size(120, 120)
        source: "data:image/svg+xml;utf8,<svg xmlns='http://www.w3.org/2000/svg' width='120' height='120' viewBox='0 0 120 120'><g fill='none' stroke='white' stroke-width='2.5'><path d='M18 18h84v84H18zM60 0l60 60-60 60L0 60zM33 33h54v54H33zM60 22l38 38-38 38-38-38z'/></g></svg>"
    }
}
