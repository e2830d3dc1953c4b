import QtQuick
import Tavirel

// Sends a birthday message.
PopupFrame {
    Component.onCompleted: {
        birthdays.sendMessagePanelBasePlayer = look
        birthdays.sendMessageInputField = words.field
    }
    en: "Happy birthday!"; fa: "تولدت مبارک!"
    tone: Theme.pomegranateDeep
    panelHeight: 712

    AvatarFrame { id: portrait; x: 250; y: 20; width: 120; height: 120; plate: false }
    PlayerView { id: look; frame: portrait; name: title }
    Caption {
        id: title
        x: 40; y: 144; width: 540; height: 50
        color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.heading
    }
    InputBox {
        id: words
        x: 40; y: 206; width: 540
        lines: 4; most: 150
        hintEn: "Write your birthday wishes"; hintFa: "برایش چه آرزویی داری؟"
    }
    PriceButton {
        x: 60; y: 478; width: 500; height: 100
        currency: "ticket"; price: birthdays.sendMessageCost || ""
        en: birthdays.sendMessageCost ? "Send for " + birthdays.sendMessageCost : "Send"
        fa: birthdays.sendMessageCost ? "بفرست با " + birthdays.sendMessageCost : "بفرست"
        onClicked: birthdays.OnClickSendBirthDayMessage()
    }
}
