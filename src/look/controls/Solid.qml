import QtQuick
import Tavirel

// A picture as a thick thing that can be turned round its upright axis: slices, with its face on the nearest.
SceneObject {
    id: solid

    property string source
    property string inside: source // a picture of the same shape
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
        // no gaps from the side
        transform: Scale {
            origin.x: solid.width / 2; xScale: Math.max(solid.across, 3 * solid.step / solid.width)
        }
    }
    Repeater { model: solid.slices; Slice { required index; tint: "#A08C78" } }
    // the light comes from where the player is
    Slice { source: solid.source; opacity: 0.7 + 0.3 * solid.across }
}
