import QtQuick
import Tavirel

// A new room with its own rules: name, password, fee and points.
PopupFrame {
    Component.onCompleted: {
        ownRooms.customRoomNameToCreate = name.field
        ownRooms.customPassword = password.field
        ownRooms.customFee = fee
        ownRooms.customErrorTxt = problem
    }
    en: "Your own table"; fa: "میز خودت"
    panelHeight: 108 + rows.height + 60

    component Heading: Caption {
        width: 548; height: 40
        alignment: Theme.start | Qt.AlignVCenter; color: Theme.faded; font: Theme.label
    }
    Connections {
        target: sarasNaras.toggle; function onOnChanged() { ownRooms.isSarasNaras = sarasNaras.toggle.on }
    }
    Connections { target: voice.toggle; function onOnChanged() { ownRooms.haveVoice = voice.toggle.on } }
    Rows {
        id: rows
        x: 36; y: 26; spacing: 12
        InputBox {
            id: name
            width: 548
            icon: "edit"
            hintEn: "Table name"; hintFa: "نام میز"
            field.maxLength: 24
            onSubmitted: ownRooms.CreatePreviewCustomRoom()
        }
        InputBox {
            id: password
            width: 548
            icon: "lock"
            hintEn: "Password (optional)"; hintFa: "رمز، اگر بخواهی"
            field.maxLength: 24
            onSubmitted: ownRooms.CreatePreviewCustomRoom()
        }
        Heading { en: "Entry per player"; fa: "ورودی هر نفر" }
        Stepper { id: fee; width: 548; icon: "ticket"; steps: [1, 10, 100]; step: 10 }
        Heading { en: "Points to win"; fa: "امتیاز برد" }
        Rows {
            across: true; mirrored: Language.farsi; spacing: 12
            Repeater {
                model: ownRooms.rounds
                Tab {
                    required property int modelData; required property int index
                    width: 120; height: 72
                    en: modelData; fa: modelData
                    chosen: index === ownRooms.chosenRound
                    onClicked: ownRooms.SetCurrentRound(index)
                }
            }
        }
        SwitchRow {
            active: ownRooms.offersSarasNaras
            width: 548; height: 92
            light: true
            en: "Saras and Naras"; fa: "سرس و نرس"
            id: sarasNaras
            toggle.on: ownRooms.isSarasNaras
        }
        SwitchRow {
            active: ownRooms.offersVoice
            width: 548; height: 92
            light: true
            en: "With voice"; fa: "با صدا"; subEn: "Speaking needs VIP"; subFa: "برای صحبت VIP لازم است"
            id: voice
            toggle.on: ownRooms.haveVoice
        }
        Caption {
            id: problem; active: !!text
            width: 548; height: 62
            color: Theme.pomegranate; maxLines: 2; shrinks: true; font: Theme.label
        }
        ActionButton {
            width: 548
            en: "Preview"; fa: "نگاهی بینداز"
            onClicked: ownRooms.CreatePreviewCustomRoom()
        }
    }
}
