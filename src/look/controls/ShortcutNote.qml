import QtQuick
import Tavirel

// Below a button on the home screen: the time left, or the time until the next offer.
SceneObject {
    id: note
    x: (70 - width) / 2; y: 47; width: 92; height: 30
    Binding { // moves the button's picture up, so that none of it is covered
        target: note.parent.mark; property: "anchors.verticalCenterOffset"
        value: 12 - note.parent.mark.height / 2; when: note.visible
    }
    Plate {
        anchors.fill: parent
        radius: 15; color: Theme.gold; lower: Theme.goldDeep; edge: Theme.night; edgeWidth: 2
    }
}
