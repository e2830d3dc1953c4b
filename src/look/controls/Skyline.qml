import QtQuick
import Tavirel

// The town at the foot of a screen, over the whole width of the window. A plain item: it stays behind scene
// objects.
WholeWindow {
    id: window

    component Part: Picture { width: 720; height: 420; source: "look/skyline" }

    Item {
        x: -window.x; y: -window.y + window.parent.height - 420
        Part { }
        Repeater {
            model: 2 * Math.ceil(-window.x / 720)
            Part {
                // each lies a little over the next, or a line would show
                readonly property int away: 1 + index / 2

                x: 719 * (index % 2 ? away : -away)
                source: away % 2 ? "look/skyline_beside" : "look/skyline"
            }
        }
    }
}
