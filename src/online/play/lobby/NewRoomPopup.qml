import QtQuick
import Tavirel

// A new room: its name, and a password if it isn't open to everybody.
PopupFrame {
    Component.onCompleted: {
        lobby.roomNameToCreate = name.field
        lobby.password = password.field
        lobby.errorTxt = problem
    }
    en: "Your own table"; fa: "میز خودت"; panelHeight: 560; typed: name.field
    InputBox {
        id: name
        x: 36; y: 34; width: 548
        icon: "edit"
        hintEn: "Table name"; hintFa: "نام میز"
        field.maxLength: 24
        onSubmitted: lobby.CreateOrJoinRoom()
    }
    InputBox {
        id: password
        x: 36; y: 136; width: 548
        icon: "lock"
        hintEn: "Password (optional)"; hintFa: "رمز، اگر بخواهی"
        field.maxLength: 24
        onSubmitted: lobby.CreateOrJoinRoom()
    }
    Caption {
        id: problem
        x: 36; y: 230; width: 548; height: 70
        color: Theme.pomegranate; maxLines: 2; shrinks: true; font: Theme.label
    }
    ActionButton {
        x: 36; y: 310; width: 548
        en: "Open the table"; fa: "میز را باز کن"
        onClicked: lobby.CreateOrJoinRoom()
    }
}
