import QtQuick
import Tavirel

// Shows what the player loses if he deletes his account.
PopupFrame {
    component Loss: SceneObject {
        property alias icon: token.source
        property alias number: amount.text
        width: 160; height: 124
        Plate { anchors.fill: parent; radius: 28; color: Theme.sand }
        Picture { id: token; x: 50; y: 12; width: 60; height: 60 }
        NumberLabel {
            id: amount
            x: 4; y: 76; width: 152; height: 38
            alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
    }

    tone: Theme.pomegranateDeep
    en: "Must you go?"; fa: "واقعاً می‌روی؟"
    panelHeight: 640

    Picture { x: 185; y: -338; width: 250; height: 250; source: "stickers/nasim_rose" }
    Caption {
        x: 40; y: 20; width: 540; height: 84
        en: "Do you want to delete your account? You'd lose all this:"
        fa: "می‌خواهی حساب کاربری‌ات را پاک کنی؟ این‌ها هم با تو می‌روند:"
        color: Theme.ink; maxLines: 2; shrinks: true; font: Theme.label
    }
    Rows {
        x: (620 - width) / 2; y: 116; across: true; spacing: 12; mirrored: Language.farsi
        Loss { icon: "tokens/coin"; number: account.coins }
        Loss { icon: "tokens/ticket"; number: account.tickets }
        Loss { icon: "tokens/xp"; number: account.level }
    }
    ActionButton {
        x: 50; y: 270; width: 520; height: 112
        face: Theme.turquoise
        en: "I'll stay"; fa: "می‌مانم"
        onClicked: closeAsked()
    }
    ActionButton {
        x: 50; y: 398; width: 520; height: 84
        face: Theme.pomegranate
        en: "Delete everything"; fa: "همه‌چیز را پاک کن"
        onClicked: account.DeleteAccount()
    }
}
