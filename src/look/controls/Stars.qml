import QtQuick
import Tavirel

// A rating of up to `most` stars. With `given`, the player can choose it.
Row {
    id: stars

    property int value: 0
    property int most: 5
    property int size: 44
    property bool light: true // for light backgrounds
    property bool given: false
    signal rated(int value)

    spacing: given ? 4 : -2
    layoutDirection: Language.farsi ? Qt.RightToLeft : Qt.LeftToRight

    Repeater {
        model: stars.most
        Button {
            required property int index
            width: stars.given ? Math.max(70, stars.size) : stars.size; height: width
            touchable: stars.given
            onClicked: stars.rated(index + 1)
            Picture {
                anchors.centerIn: parent
                width: stars.size; height: width
                scale: parent.pressed ? 1.25 : 1
                source: "icons/star"
                tint: parent.index < stars.value ? Theme.saffron : stars.light ? Theme.sandDeep : Theme.faint
                Behavior on scale { NumberAnimation { duration: 120; easing.type: Easing.OutBack } }
            }
        }
    }
}
