import QtQuick
import Tavirel

// An amount with buttons to increase and decrease it. With several `steps`, the player can choose the step.
Slider {
    id: stepper

    property var steps: [1]
    property int step: steps[0]
    property string icon // from tokens/
    property bool light: true // for light backgrounds

    width: 420; height: steps.length > 1 ? 172 : 92
    touchable: false // only its buttons are
    whole: true

    component Key: ActionButton {
        width: 92; height: 92
        face: Theme.turquoise; ink: Theme.ivory; repeats: true
    }
    Key {
        x: Theme.from(0, width, stepper.width)
        icon: "minus"; usable: stepper.usable && stepper.value > stepper.from
        onClicked: stepper.SetValue(stepper.value - stepper.step)
    }
    Key {
        x: Theme.from(stepper.width - width, width, stepper.width)
        icon: "plus"; usable: stepper.usable && stepper.value < stepper.to
        onClicked: stepper.SetValue(stepper.value + stepper.step)
    }
    Plate {
        x: 104; y: 4; width: parent.width - 208; height: 80
        radius: 26; color: stepper.light ? "white" : Theme.deep
        edge: stepper.light ? Theme.sandDeep : Theme.line
        edgeWidth: 2
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 4; height: 80
        spacing: 8
        Picture {
            active: !!stepper.icon
            anchors.verticalCenter: parent.verticalCenter; width: 42; height: 42
            source: stepper.icon ? "tokens/" + stepper.icon : ""
        }
        NumberLabel {
            height: parent.height
            text: Theme.grouped(stepper.value)
            alignment: Qt.AlignVCenter
            color: stepper.light ? Theme.ink : Theme.ivory; font: Theme.title
        }
    }
    Rows {
        active: stepper.steps.length > 1
        anchors.horizontalCenter: parent.horizontalCenter
        y: 106
        across: true; mirrored: Language.farsi
        Repeater {
            model: stepper.steps
            Tab {
                required property int modelData
                width: 128; chosen: modelData === stepper.step
                en: "±" + Theme.grouped(modelData); fa: en
                onClicked: stepper.step = modelData
            }
        }
    }
}
