import QtQuick
import Tavirel

PopupFrame {
    id: settings
    en: "Settings"; fa: "تنظیمات"; panelHeight: 560

    component Line: Item {
        id: line
        property string icon
        property string en
        property string fa
        property alias toggle: toggle
        width: 540; height: 96
        Icon { x: Language.farsi ? 470 : 20; anchors.verticalCenter: parent.verticalCenter; name: line.icon; tone: Theme.felt; size: 44 }
        Say { x: 90; width: 360; height: parent.height; alignment: (Language.farsi ? Qt.AlignRight : Qt.AlignLeft) | Qt.AlignVCenter; en: line.en; fa: line.fa; color: Theme.ink; font { pixelSize: 32; weight: Font.Bold } }
        Toggle {
            id: toggle
            x: Language.farsi ? 20 : 420; y: 18; width: 104; height: 60
            Rectangle { anchors.fill: parent; radius: 30; color: toggle.on ? Theme.turquoise : Theme.mist }
            Rectangle { x: toggle.on ? 48 : 4; y: 4; width: 52; height: 52; radius: 26; color: Theme.ivory; Behavior on x { NumberAnimation { duration: 150 } } }
        }
    }
    Column {
        x: 40; y: 24; spacing: 8
        Line { id: music; icon: "music"; en: "Music"; fa: "موسیقی" }
        Line { id: effects; icon: "sound"; en: "Sounds"; fa: "صداها" }
    }
    SettingsHelper { music: music.toggle; effects: effects.toggle; language: language }
    ActionButton {
        id: language
        anchors.horizontalCenter: parent.horizontalCenter
        y: 270; width: 420; icon: "globe"; face: Theme.turquoise; lip: Theme.turquoiseDeep
        en: "فارسی"; fa: "English"
    }
}
