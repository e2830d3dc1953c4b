import QtQuick
import Tavirel

// Changes the name of the player's city.
PopupFrame {
    Component.onCompleted: cityUi.nameField = box.field
    en: "Name your city"; fa: "نام شهرت"
    tone: Theme.indigo
    panelHeight: 440
    typed: box.field
    onVisibleChanged: if (visible) box.text = ""

    InputBox {
        id: box
        x: 30; y: 36; width: 560
        icon: "edit"
        hintEn: "In English letters"; hintFa: "با حروف انگلیسی"
        most: 24
        onSubmitted: cityUi.OnClickSetName()
    }
    PriceButton {
        x: 60; y: 184; width: 500; height: 108
        currency: "ticket"; price: cityUi.renameCost === "0" ? "" : cityUi.renameCost
        en: price ? "Save for " + price : "Save for free"; fa: price ? "ذخیره با " + price : "ذخیره: رایگان"
        face: Theme.saffron; ink: Theme.ink
        onClicked: cityUi.OnClickSetName()
    }
}
