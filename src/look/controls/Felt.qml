import QtQuick
import Tavirel

// The ground behind every screen: one picture that is drawn once, and two more beside it in a wide window.
WholeWindow {
    id: ground

    property bool table: false // lighter in the middle, where cards fall
    readonly property bool wide: x < -1 // hidden pictures are drawn, too: these take long
    readonly property string name: table ? "look/felt" : "look/backdrop"

    Rectangle { width: parent.width; height: -ground.y; color: ground.table ? "#0E4A43" : "#0C3B3C" }
    Rectangle { y: 1500 - ground.y; width: parent.width; height: parent.height - y; color: ground.table ? "#082A2C" : "#071F22" }
    Item {
        x: -ground.x; y: -ground.y
        Picture { x: -1200; width: 1320; height: 1600; source: ground.wide ? ground.name + "_left" : "" }
        Picture { x: 600; width: 1320; height: 1600; source: ground.wide ? ground.name + "_right" : "" }
        Picture { width: 720; height: 1600; source: ground.name } // as long as the longest phone
    }
}
