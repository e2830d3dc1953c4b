import QtQuick
import Tavirel

// At the foot of a shortcut at home: how long there is time for it, or until it has something again.
SceneObject {
    id: note
    x: (70 - width) / 2; y: 47; width: 92; height: 30
    // its picture looks out above
    Binding {
        target: note.parent.mark; property: "anchors.verticalCenterOffset"; value: -9; when: note.visible
    }
    Plate {
        anchors.fill: parent
        radius: 15; color: Theme.gold; lower: Theme.goldDeep; edge: Theme.night; edgeWidth: 2
    }
}
