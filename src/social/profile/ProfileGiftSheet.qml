import QtQuick
import Tavirel

// The types of gifts for the player whose profile is open.
Sheet {
    id: sheet

    en: "What will it be?"; fa: "چه هدیه‌ای؟"
    sheetHeight: 450

    component Choice: ListRow {
        x: 40; height: 100
        Icon { name: Language.farsi ? "back" : "forward"; size: 34; tone: Theme.mist }
    }
    Choice {
        icon: "ticket"
        en: "Tickets or coins"; fa: "بلیت یا سکه"; subEn: "From your donation purse"; subFa: "از کیف حمایتت"
        onClicked: { sheet.closeAsked(); profile.OnclickDonate() }
    }
    Choice {
        y: 112
        icon: "city"
        en: "A souvenir"; fa: "یک سوغاتی"; subEn: "For the city"; subFa: "برای شهرش"
        onClicked: { sheet.closeAsked(); profile.OpenSouvenirPanel() }
    }
    Choice {
        y: 224
        icon: "gift"
        en: "A gift card"; fa: "یک کارت هدیه"; subEn: "With whatever you like"; subFa: "با هر چه دوست داری"
        onClicked: { sheet.closeAsked(); profile.OnClickGift() }
    }
}
