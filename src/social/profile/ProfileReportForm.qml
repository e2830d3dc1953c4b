import QtQuick
import Tavirel

// Asks why the player reports a profile.
PopupFrame {
    Component.onCompleted: complaint.messageInputField = reason.field
    en: "Report this player"; fa: "گزارش این بازیکن"
    panelHeight: 590
    typed: reason.field
    tone: Theme.pomegranateDeep

    InputBox {
        id: reason
        x: 40; y: 34; width: 540
        lines: 5; most: complaint.maxChar
        hintEn: "What's wrong with this profile?"; hintFa: "این پروفایل چه مشکلی دارد؟"
    }
    ActionButton {
        x: 60; y: 350; width: 500; height: 104
        icon: "flag"
        en: "Send"; fa: "بفرست"
        onClicked: complaint.Send()
    }
}
