import QtQuick
import Tavirel

// Sells experience for coins, once per level.
PopupFrame {
    en: "Prestige step"; fa: "گام پرستیژ"
    tone: Theme.violet
    panelHeight: 640

    Picture {
        x: 110; y: -70; width: 400; height: 400
        source: "particles/glow"; tint: Theme.lilac; opacity: 0.6
    }
    Picture { x: 230; y: 20; width: 160; height: 160; source: "tokens/xp" }
    NumberLabel {
        x: 60; y: 184; width: 500; height: 80
        text: "+" + experience.prestigeExp
        alignment: Qt.AlignCenter; color: Theme.ink; font: Theme.huge
    }
    Caption {
        x: 30; y: 268; width: 560; height: 92
        en: "Trade coins for experience, once per level."
        fa: "تجربه در برابر سکه: این گام را در هر سطح یک بار می‌توانی برداری."
        color: Theme.faded; maxLines: 2; shrinks: true; font: Theme.text
    }
    PriceButton {
        x: 150; y: 380; width: 320; height: 112
        currency: "coin"; price: experience.prestigePrice
        onClicked: experience.PrestigeSubmit()
    }
}
