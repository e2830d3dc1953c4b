import QtQuick
import Tavirel

PopupFrame {
    id: popup
    signal rulesAsked()
    en: "Settings"; fa: "تنظیمات"; panelHeight: 680

    Column {
        x: 36; y: 28; spacing: 16
        ListRow { width: 548; light: true; icon: "music"; en: "Music"; fa: "موسیقی"; onClicked: music.Press(); Switch { id: music } }
        ListRow { width: 548; light: true; icon: "sound"; en: "Sounds"; fa: "صداها"; onClicked: effects.Press(); Switch { id: effects } }
        ListRow { width: 548; light: true; icon: "help"; en: "How to play"; fa: "آموزش بازی"; onClicked: popup.rulesAsked() }
    }
    SettingsHelper { music: music; effects: effects; language: language }
    ActionButton { id: language; x: 36; y: 416; width: 548; height: 108; icon: "globe"; face: Theme.turquoise; en: "فارسی"; fa: "English" }
}
