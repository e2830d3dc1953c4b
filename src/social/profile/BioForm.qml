import QtQuick
import Tavirel

// What the player says of himself.
PopupFrame {
    Component.onCompleted: profile.bioInputField = text.field
    en: "About you"; fa: "دربارهٔ تو"
    panelHeight: 520
    typed: text.field

    InputBox { id: text; x: 40; y: 34; width: 540; lines: 3; most: 100; hintEn: "Tea first, then trumps"; hintFa: "اول چای، بعد حکم" }
    PriceButton { x: 60; y: 264; width: 500; height: 112; size: 38; currency: "ticket"; price: profile.bioFee || ""; en: profile.bioFee ? "Save for " + profile.bioFee : "Save for free"; fa: profile.bioFee ? "بنویس با " + profile.bioFee : "بنویس: رایگان"; onClicked: profile.OnClickSetBio() }
}
