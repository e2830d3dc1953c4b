import QtQuick
import QtQuick.Window
import Tavirel

// A text field with a frame. `problem` says what is wrong with its text.
SceneObject {
    id: box

    property alias field: input
    property alias text: input.text
    property string icon
    property alias problem: problemLabel
    property string hintEn
    property string hintFa
    property int lines: 1
    property bool grows: false // grows with its text, instead of showing all lines from the start
    property bool onDark: false // for dark backgrounds
    property int most: 0 // the limit of characters, which is then shown
    signal submitted()

    readonly property bool focused: {
        let item = Window.activeFocusItem
        while (item && item !== input)
            item = item.parent
        return !!item
    }

    readonly property int room: 84 + ((grows ? Math.min(input.takenLines, lines, 4) : lines) - 1) * 44

    width: 560; height: room + (problemLabel.text || most ? 38 : 0)

    Plate {
        width: parent.width; height: box.room
        radius: 26
        color: "white"; lower: Theme.paper
        edge: problemLabel.text ? Theme.pomegranate : box.focused ? Theme.turquoise : Theme.sandDeep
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
        y: box.lines > 1 ? 18 : 0
        width: parent.width - (mark.active ? 102 : 52); height: box.room - 2 * y
        maxLines: box.lines
        maxLength: box.most || 1000
        font: Theme.text
        color: Theme.ink
        placeholder: Language.farsi ? box.hintFa : box.hintEn
        onSubmitted: box.submitted()
    }
    Caption {
        id: problemLabel
        x: Theme.from(26, width, box.width); y: box.room + 4
        width: parent.width - 52 - (box.most ? 110 : 0); height: 34
        alignment: Theme.start | Qt.AlignVCenter; font: Theme.note
        color: Theme.pomegranate
        maxLines: 1; shrinks: true
    }
    NumberLabel {
        active: box.most > 0
        x: Theme.from(box.width - 136, width, box.width); y: box.room + 4
        width: 110; height: 34
        text: input.text.length + " / " + box.most
        alignment: Theme.end | Qt.AlignVCenter; font: Theme.note
        color: input.text.length < box.most ? box.onDark ? Theme.mist : Theme.faded : Theme.pomegranate
    }
}
