import QtQuick
import Tavirel

// Changes the player's name. The first change is free.
PopupFrame {
    Component.onCompleted: nameAndBio.nameInputField = name.field
    en: "Your name"; fa: "نام تو"
    panelHeight: 480
    typed: name.field

    Connections { target: name.field; function onRefused(characters) { ui.CheckNameValidation(characters) } }
    Caption {
        x: 50; y: 18; width: 520; height: 76
        en: "Latin letters, up to four digits, \"_\" and \"-\""; fa: "حروف انگلیسی، تا چهار رقم، «_» و «-»"
        color: Theme.faded; maxLines: 2; shrinks: true; font: Theme.text
    }
    InputBox {
        id: name
        x: 40; y: 106; width: 540
        icon: "person"
        hintEn: "Shirin_90"; hintFa: "Shirin_90"
        field { maxLength: 20; allowed: " -ÿ" }
        onSubmitted: nameAndBio.SaveName()
    }
    PriceButton {
        x: 60; y: 222; width: 500; height: 112
        currency: "ticket"; price: nameAndBio.nameFee || ""
        en: nameAndBio.nameFee ? "Save for " + nameAndBio.nameFee : "Save for free"
        fa: nameAndBio.nameFee ? "ذخیره با " + nameAndBio.nameFee : "ذخیره: رایگان"
        onClicked: nameAndBio.SaveName()
    }
}
