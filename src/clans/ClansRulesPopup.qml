import QtQuick
import Tavirel

// The rules that hold for all clans.
PopupFrame {
    id: popup
    en: "How clans work"; fa: "اکیپ‌ها چطورند"
    panelHeight: 900
    ScrollView {
        x: 40; y: 24; width: 540; height: 730
        vertical: true
        content: text
        Say { id: text; width: 540; height: implicitHeight; alignment: Theme.start; text: clans.clansRule; color: Theme.ink; font { pixelSize: 27; weight: Font.Medium } }
    }
}
