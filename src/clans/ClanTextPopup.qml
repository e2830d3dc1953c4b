import QtQuick
import Tavirel

// Edits the clan's description or its rules.
PopupFrame {
    id: popup
    readonly property bool rules: clanSettings.editsRules
    en: rules ? "Rules" : "About the clan"; fa: rules ? "قوانین" : "معرفی اکیپ"
    panelHeight: 660
    typed: box.field
    onVisibleChanged: if (visible) box.text = clanSettings.unsent || (rules ? ownClan.rules : ownClan.bio)
    InputBox {
        id: box
        x: 40; y: 30; width: 540
        lines: 7; most: popup.rules ? 500 : 150
        hintEn: "Write here"; hintFa: "اینجا بنویس"
    }
    ActionButton {
        x: 130; y: 428; width: 360; height: 108
        en: "Save"; fa: "ثبت"
        onClicked: popup.rules ? clanSettings.EditClanRules(box.text) : clanSettings.EditClanBio(box.text)
    }
}
