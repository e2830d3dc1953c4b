import QtQuick
import Tavirel

// The ground behind every screen, one picture that is drawn once. A plain item: it keeps its place among scene objects.
Item {
    property bool table: false // lighter in the middle, where cards fall

    Picture {
        width: 720; height: 1600 // as long as the longest phone
        source: parent.table ? "look/felt" : "look/backdrop"
    }
}
