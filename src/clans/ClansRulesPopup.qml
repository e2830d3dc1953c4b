import QtQuick
import Tavirel

// The rules for all clans, in English and Persian paragraphs.
PopupFrame {
    id: popup
    en: "How clans work"; fa: "اکیپ‌ها چطور کار می‌کنند"
    panelHeight: Math.min(900, text.height + 196)
    readonly property string own: clans.clansRule.split("\n\n")
        .filter(part => /[\u0600-\u06FF]/.test(part) === Language.farsi).join("\n\n")
    ScrollView {
        x: 40; y: 24; width: 540; height: popup.panelHeight - 170
        vertical: true
        content: text
        Caption {
            id: text
            width: 540; height: implicitHeight
            alignment: Theme.start
            text: popup.own || clans.clansRule
            color: Theme.ink; font: Theme.text
        }
    }
}
