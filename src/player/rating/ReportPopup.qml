import QtQuick
import Tavirel

// A message to the developers.
PopupFrame {
    Component.onCompleted: rating.messageInputField = letter.field
    en: "Write to us"; fa: "برایمان بنویس"
    panelHeight: 590
    typed: letter.field

    InputBox {
        id: letter
        x: 40; y: 34; width: 540
        lines: 5; most: rating.maxChar
        hintEn: "What could be better?"; hintFa: "چی باید بهتر شود؟"
    }
    ActionButton {
        x: 60; y: 350; width: 500; height: 104
        icon: "send"
        en: "Send"; fa: "بفرست"
        onClicked: rating.OnClickGetHelpBtn()
    }
}
