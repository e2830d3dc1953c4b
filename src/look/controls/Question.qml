import QtQuick
import Tavirel

// A question with two answers, or a message if `no` is empty. Its height depends on the text.
PopupFrame {
    id: question

    property alias words: label
    property alias yes: yesButton
    property alias no: noButton
    property bool danger: false // "yes" loses something: it is red and comes last
    signal answered(bool yes)

    panelHeight: 108 + label.y + label.height + 184
    onCloseAsked: answered(false)

    Caption {
        id: label
        x: 44; y: text ? 48 : 0
        width: parent.width - 88; height: text ? Math.min(Math.max(implicitHeight, 80), 560) : 0
        color: Theme.ink
        shrinks: true; font: Theme.text
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: label.y + label.height + 44
        across: true; spacing: 20; mirrored: Language.farsi !== question.danger
        ActionButton {
            id: yesButton
            width: noButton.active ? 264 : 380; height: 108
            face: question.danger ? Theme.pomegranate : Theme.saffron
            en: "Yes"; fa: "بله"
            onClicked: question.answered(true)
        }
        ActionButton {
            id: noButton
            width: 264; height: 108
            face: question.danger ? Theme.turquoise : Theme.quiet
            en: "No"; fa: "نه"
            onClicked: question.answered(false)
        }
    }
}
