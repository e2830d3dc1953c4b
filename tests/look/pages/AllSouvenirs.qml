import QtQuick
import Tavirel

// All souvenirs.
SceneObject {
    id: page

    readonly property var names: [
        "samovar", "fountain", "cypress", "orange", "windtower", "pavilion", "tower", "bridge", "lantern",
        "carpet", "vase", "pomegranates", "roses", "camel", "peacock", "tar", "backgammon", "cat", "balloon",
        "teahouse", "tulips", "palm", "willow", "sunflowers", "saffron", "arbour", "pool", "gate", "mill",
        "palace", "column", "caravanserai", "stall", "cottage", "lighthouse", "icehouse", "fortress", "oven",
        "dhow", "horse", "gazelle", "flamingo", "nightingale", "turtle", "goldfish", "cheetah", "lion",
        "simurgh", "snowman", "nuts", "sweets", "daf", "books", "hourglass", "lamp", "crown", "chest", "kite",
        "table", "rocket"
    ]

    anchors.fill: parent

    Rectangle { anchors.fill: parent; color: "#69BC70" }
    Repeater {
        model: page.names
        Picture {
            required property int index; required property string modelData
            x: 8 + index % 6 * 118; y: 4 + Math.floor(index / 6) * 127; width: 114; height: 125
            source: "souvenirs/" + modelData
        }
    }
}
