import QtQuick
import Tavirel

// Edits the player's description.
PopupFrame {
    Component.onCompleted: nameAndBio.bioInputField = text.field
    en: "About you"; fa: "دربارهٔ تو"
    panelHeight: 520
    typed: text.field

    InputBox {
        id: text
        x: 40; y: 34; width: 540
        lines: 3; most: 100
        hintEn: "Tea first, then trumps"; hintFa: "اول چای، بعد حکم"
    }
    PriceButton {
        x: 60; y: 264; width: 500; height: 112
        currency: "ticket"; price: nameAndBio.bioFee || ""
        en: nameAndBio.bioFee ? "Save for " + nameAndBio.bioFee : "Save for free"
        fa: nameAndBio.bioFee ? "ذخیره با " + nameAndBio.bioFee : "ذخیره: رایگان"
        onClicked: nameAndBio.SaveBio()
    }
}
