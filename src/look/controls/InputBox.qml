import QtQuick
import QtQuick.Window
import Tavirel

// A field to type into. `problem` tells what is wrong with its text.
SceneObject {
    id: box

    property alias field: input
    property alias text: input.text
    property string icon
    property alias problem: problemLabel
    property string hintEn
    property string hintFa
    readonly property bool focused: {
        let item = Window.activeFocusItem
        while (item && item !== input)
            item = item.parent
        return !!item
    }

    width: 560; height: 84 + (problemLabel.text ? 38 : 0)

    Plate {
        width: parent.width; height: 84
        radius: 26
        color: "white"; lower: "#FFFBF0"
        edge: problemLabel.text ? Theme.pomegranate : box.focused ? Theme.turquoise : "#D9C9A3"
        edgeWidth: box.focused || problemLabel.text ? 4 : 2
    }
    Picture {
        id: mark
        active: !!source
        x: Language.farsi ? parent.width - 62 : 22; y: 22
        width: 40; height: 40
        source: box.icon ? "icons/" + box.icon : ""
        tint: Theme.faded
    }
    InputField {
        id: input
        x: mark.active && !Language.farsi ? 76 : 26
        width: parent.width - (mark.active ? 102 : 52); height: 84
        font { pixelSize: 29; weight: Font.Medium }
        color: Theme.ink
        placeholder: Language.farsi ? box.hintFa : box.hintEn
    }
    Say {
        id: problemLabel
        x: 26; y: 88
        width: parent.width - 52; height: 34
        alignment: (Language.farsi ? Qt.AlignRight : Qt.AlignLeft) | Qt.AlignVCenter
        font { pixelSize: 23; weight: Font.Bold }
        color: Theme.pomegranate
        maxLines: 1; smallest: 18
    }
}
