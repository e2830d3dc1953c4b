import QtQuick
import Tavirel

// A picture with some thickness that can be turned around its vertical axis. It consists of slices, with the
// picture on the front one.
SceneObject {
    id: solid

    property string source
    property string inside: source // the picture of the other slices, with the same shape
    property real turn // degrees
    readonly property real across: Math.abs(Math.cos(turn * Math.PI / 180))
    readonly property real aside: Math.tan(turn * Math.PI / 180) * across
    readonly property int slices: 5 + width / 30
    readonly property real step: width / 7 / (slices - 1)

    component Slice: Picture {
        property int index: solid.slices - 1
        x: (index - (solid.slices - 1) / 2) * solid.step * solid.aside
        width: solid.width; height: solid.height
        source: solid.inside
        // avoids gaps when seen from the side
        transform: Scale {
            origin.x: solid.width / 2; xScale: Math.max(solid.across, 3 * solid.step / solid.width)
        }
    }
    Repeater { model: solid.slices; Slice { required index; tint: "#A08C78" } }
    // brighter when it faces the player
    Slice { source: solid.source; opacity: 0.7 + 0.3 * solid.across }
}
