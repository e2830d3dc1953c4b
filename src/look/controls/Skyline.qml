import QtQuick
import Tavirel

// The town at the bottom of a screen, as wide as the window. It isn't a scene object, so it stays behind
// them.
WholeWindow {
    id: window

    component Part: Picture { width: 720; height: 420; source: "look/skyline" }

    Item {
        x: -window.x; y: -window.y + window.parent.height - 420
        Part { }
        Repeater {
            model: 2 * Math.ceil(-window.x / 720)
            Part {
                // they overlap by a pixel, to avoid a visible seam
                readonly property int away: 1 + index / 2

                x: 719 * (index % 2 ? away : -away)
                source: away % 2 ? "look/skyline_beside" : "look/skyline"
            }
        }
    }
}
