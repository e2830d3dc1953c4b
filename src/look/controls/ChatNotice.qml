import QtQuick
import Tavirel

// A line from the game itself between the messages: a date, a new member, a prize.
SceneObject {
    id: notice

    property alias en: label.en
    property alias fa: label.fa
    property alias label: label

    width: 680; height: 50

    Plate {
        x: (parent.width - width) / 2; width: Math.min(parent.width, label.implicitWidth + 48)
        height: parent.height
        radius: 25; color: Theme.dim
    }
    Caption {
        id: label
        x: 20; width: parent.width - 40; height: parent.height
        color: Theme.mist; maxLines: 1; shrinks: true; font: Theme.note
    }
}
