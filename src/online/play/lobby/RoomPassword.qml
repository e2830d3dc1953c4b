import QtQuick
import Tavirel

// Asks for the password of a room.
PopupFrame {
    Component.onCompleted: lobby.passwordErrorTxt = problem
    onVisibleChanged: if (visible) password.text = ""
    title.text: lobby.passwordRoom; panelHeight: 470; typed: password.field
    Caption {
        x: 36; y: 22; width: 548; height: 44
        en: "What's the password?"; fa: "رمز این میز؟"
        color: Theme.ink; font: Theme.row
    }
    InputBox {
        id: password
        x: 36; y: 78; width: 548
        icon: "lock"
        hintEn: "Password"; hintFa: "رمز"
        field.maxLength: 24
        onSubmitted: lobby.CheckPassword(password.text)
    }
    Caption {
        id: problem
        x: 36; y: 168; width: 548; height: 44
        color: Theme.pomegranate; maxLines: 1; shrinks: true; font: Theme.label
    }
    ActionButton {
        x: 36; y: 222; width: 548
        en: "Open"; fa: "باز کن"
        onClicked: lobby.CheckPassword(password.text)
    }
}
