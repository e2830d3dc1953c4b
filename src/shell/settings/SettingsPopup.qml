import QtQuick
import Tavirel

PopupFrame {
    id: popup
    signal rulesAsked()
    signal accountAsked()
    en: "Settings"; fa: "تنظیمات"; panelHeight: 108 + rows.height + 64

    component Row: ListRow { width: 548; light: true }
    Column {
        id: rows
        x: 36; y: 28; spacing: 16
        Row { icon: "music"; en: "Music"; fa: "موسیقی"; onClicked: music.Press(); Switch { id: music } }
        Row { icon: "sound"; en: "Sounds"; fa: "صداها"; onClicked: effects.Press(); Switch { id: effects } }
        Row {
            icon: "star"
            en: "Background blur"; fa: "محو کردن پس‌زمینه"
            onClicked: vfx.SetVFX()
            Caption {
                id: vfxMode
                width: 130; height: 44
                alignment: (Language.farsi ? Qt.AlignLeft : Qt.AlignRight) | Qt.AlignVCenter
                color: Theme.felt; font: Theme.label
            }
        }
        Row { icon: "help"; en: "How to play"; fa: "آموزش بازی"; onClicked: popup.rulesAsked() }
        Row {
            id: instagram
            icon: "heart"
            en: "Follow us on Instagram"; fa: "ما را در اینستاگرام دنبال کن"
            subEn: helper.instagramGift ? "+" + helper.instagramGift + " coins" : ""
            subFa: helper.instagramGift ? helper.instagramGift + " سکه هدیه" : ""
        }
        Row {
            id: telegram
            icon: "send"
            en: "Follow us on Telegram"; fa: "ما را در تلگرام دنبال کن"
            subEn: helper.telegramGift ? "+" + helper.telegramGift + " coins" : ""
            subFa: helper.telegramGift ? helper.telegramGift + " سکه هدیه" : ""
        }
        Row { id: contact; icon: "mail"; en: "Write to us"; fa: "تماس با ما" }
        Row {
            id: account
            icon: "person"
            en: "Account"; fa: "حساب"; subEn: helper.clientId; subFa: helper.clientId
            onClicked: popup.accountAsked()
            Picture {
                width: 44; height: 44
                source: Language.farsi ? "icons/back" : "icons/forward"; tint: Theme.felt
            }
        }
        ActionButton {
            id: language
            width: 548; height: 108
            icon: "globe"; face: Theme.turquoise
            en: "فارسی"; fa: "English"
        }
        Rows {
            anchors.horizontalCenter: parent.horizontalCenter
            across: true; spacing: 8; mirrored: Language.farsi
            Caption { height: 36; en: "Version"; fa: "نسخه"; color: Theme.faded; font: Theme.note }
            NumberLabel {
                id: version
                height: 36
                alignment: Qt.AlignVCenter; color: Theme.faded; font: Theme.note
            }
        }
    }
    VFXManager { id: vfx; buttonText: vfxMode }
    SettingsHelper {
        id: helper
        music: music; effects: effects; language: language; instagram: instagram; telegram: telegram
        contact: contact; account: account; version: version
    }
}
