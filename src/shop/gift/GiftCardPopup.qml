import QtQuick
import Tavirel

// A new gift card, with its code.
PopupFrame {
    id: popup

    en: "Your gift card"; fa: "کارت هدیهٔ تو"
    tone: Theme.pomegranateDeep
    panelHeight: 620

    Picture {
        x: 60; y: -120; width: 500; height: 500
        source: "particles/glow"; tint: Theme.glow; opacity: 0.55
    }
    Picture { x: 150; y: 10; width: 320; height: 204; rotation: -3; source: "treasures/card" }
    Plate {
        x: 60; y: 236; width: 500; height: 86
        radius: 28; color: "white"; edge: Theme.sandDeep; edgeWidth: 2
    }
    Label {
        x: 70; y: 236; width: 480; height: 86
        text: card.lastCode
        alignment: Qt.AlignCenter; color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.large
    }
    Caption {
        x: 50; y: 330; width: 520; height: 40
        en: "Anyone with this code can open the card."; fa: "هر که این کد را داشته باشد کارت را باز می‌کند."
        color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.note
    }
    Rows {
        x: 60; y: 384; across: true; spacing: 16; mirrored: Language.farsi
        ActionButton {
            width: 376; height: 108
            icon: "friends"
            en: "For a friend"; fa: "برای دوستم"
            onClicked: card.SendGift()
        }
        IconButton {
            width: 108; height: 100
            icon: "copy"; face: Theme.turquoise
            onClicked: card.CopyCode()
        }
    }
}
