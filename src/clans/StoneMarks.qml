import QtQuick
import Tavirel

// The clan's active stones.
Rows {
    id: marks
    property var stones: []
    readonly property var kinds: ["", "duels", "donations", "score", "shelter", "special"]
    across: true; spacing: 2; mirrored: Language.farsi; height: 36
    Repeater {
        model: marks.stones
        Picture {
            required property int modelData
            width: 36; height: 36
            source: "stones/" + marks.kinds[modelData]
        }
    }
}
