import QtQuick
import Tavirel

// The input field for messages at the bottom of a page, with the message that is being answered above it.
// `tools` are further kinds of messages. When there is little room left, it shows how much.
SceneObject {
    id: bar

    property alias box: input
    property alias text: input.text
    property alias tools: tray.data
    property string answered // the author of the answered message
    property string quote
    property string mark: "reply"
    property color tone: Theme.saffron // of the answered message
    property int most: 200
    property int lines: 1 // limit for a message
    property string closedEn // why nothing can be typed; the tools still work
    property string closedFa
    property bool usable: true
    signal sent(string text)
    signal answerDropped()

    width: 720; height: 28 + Math.max(input.room, left.active ? 100 : 0) + (answered ? 76 : 0)

    WholeWindow { Rectangle { y: -parent.y; width: parent.width; height: parent.height; color: Theme.bar } }
    SceneObject {
        active: !!bar.answered
        x: 20; y: 10; width: parent.width - 40; height: 70
        Rectangle {
            x: Theme.from(4, 6, parent.width); y: 6; width: 6; height: 58
            radius: 3; color: bar.tone
        }
        Caption {
            x: 76; y: 2; width: parent.width - 152; height: 34
            alignment: Theme.start | Qt.AlignVCenter
            text: bar.answered
            color: bar.tone; maxLines: 1; font: Theme.small
        }
        Caption {
            x: 76; y: 34; width: parent.width - 152; height: 34
            alignment: Theme.start | Qt.AlignVCenter
            text: bar.quote
            color: Theme.mist; maxLines: 1; font: Theme.note
        }
        Icon { x: Theme.from(24, width, parent.width); y: 16; name: bar.mark; tone: bar.tone; size: 38 }
        IconButton {
            x: Theme.from(parent.width - 66, width, parent.width); width: 66; height: 66; y: 2
            icon: "close"
            onClicked: bar.answerDropped()
        }
    }
    Rows {
        id: tray
        x: Theme.from(14, width, bar.width); y: bar.height - 98
        across: true; mirrored: Language.farsi; spacing: 8
    }
    InputBox {
        id: input
        readonly property real before: tray.width ? tray.width + 26 : 16
        active: !bar.closedEn
        x: Theme.from(before, width, bar.width); y: bar.height - 14 - room
        width: bar.width - before - 106
        lines: bar.lines; grows: bar.lines > 1
        field { maxLength: bar.most; sends: true }
        hintEn: "Message"; hintFa: "پیام"
        onSubmitted: if (text.trim()) bar.sent(text)
    }
    SceneObject {
        active: !!bar.closedEn
        x: Theme.from(input.before, width, bar.width); y: bar.height - 98
        width: bar.width - input.before - 16; height: 84
        Plate { anchors.fill: parent; radius: 26; color: Theme.deep; edge: Theme.line; edgeWidth: 2 }
        Caption {
            x: 20; width: parent.width - 40; height: 84
            en: bar.closedEn; fa: bar.closedFa
            color: Theme.mist; maxLines: 2; shrinks: true; font: Theme.note
        }
    }
    Caption {
        id: left
        active: input.text.length > bar.most * 0.8
        x: Theme.from(bar.width - 96, width, bar.width); y: bar.height - 126; width: 84; height: 26
        en: bar.most - input.text.length; fa: en
        color: input.text.length < bar.most ? Theme.mist : Theme.pomegranate; font: Theme.small
    }
    Button {
        id: send
        active: !bar.closedEn
        x: Theme.from(bar.width - 96, width, bar.width); y: bar.height - 98
        width: 84; height: 84
        usable: bar.usable && !!input.text.trim()
        onClicked: bar.sent(input.text)
        Plate {
            anchors.fill: parent
            radius: 42; color: send.usable ? Qt.lighter(Theme.turquoise, 1.15) : Theme.raised
            lower: send.usable ? Theme.turquoise : Theme.deep; gloss: send.usable
            opacity: send.pressed ? 0.8 : 1
        }
        Picture {
            anchors.centerIn: parent; width: 42; height: 42
            source: Language.farsi ? "icons/send_left" : "icons/send"
            tint: send.usable ? Theme.ivory : Theme.mist
        }
    }
}
