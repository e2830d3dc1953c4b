import QtQuick
import Tavirel

PopupFrame {
    en: "Settings"; fa: "تنظیمات"; panelHeight: 560

    Column {
        x: 36; y: 28; spacing: 16
        ListRow { width: 548; light: true; icon: "music"; en: "Music"; fa: "موسیقی"; onClicked: music.Press(); Switch { id: music } }
        ListRow { width: 548; light: true; icon: "sound"; en: "Sounds"; fa: "صداها"; onClicked: effects.Press(); Switch { id: effects } }
    }
    SettingsHelper { music: music; effects: effects; language: language }
    ActionButton { id: language; x: 36; y: 296; width: 548; height: 108; icon: "globe"; face: Theme.turquoise; en: "فارسی"; fa: "English" }
}
