import QtQuick
import Tavirel

// Describes a souvenir that a visitor has tapped: its name, its rarity, and where to get one.
PopupFrame {
    id: popup

    readonly property var rarities: [
        { en: "Normal", fa: "عادی", tone: Theme.quiet }, { en: "Rare", fa: "خاص", tone: Theme.turquoiseDeep },
        { en: "Epic", fa: "خفن", tone: Theme.violet },
        { en: "Legendary", fa: "شگفت‌انگیز", tone: Theme.saffron },
        { en: "Mega legendary", fa: "افسانه‌ای", tone: Theme.pomegranate }]
    readonly property var rarity: rarities[Math.min(cityUi.souvenirRarity, 5) - 1]

    en: cityUi.souvenirEn; fa: cityUi.souvenirFa
    tone: Theme.indigo
    panelHeight: 460

    component Fact: SceneObject {
        property alias icon: mark.name
        property alias tone: mark.tone
        property alias en: label.en
        property alias fa: label.fa
        property alias subEn: noteLabel.en
        property alias subFa: noteLabel.fa
        width: 264; height: 128
        Plate { anchors.fill: parent; radius: 30; color: Theme.sand }
        Icon { id: mark; x: 112; y: 12; size: 40 }
        Caption {
            id: label
            x: 8; y: 52; width: 248; height: 40
            color: Theme.ink; maxLines: 1; shrinks: true; font: Theme.label
        }
        Caption {
            id: noteLabel
            x: 8; y: 88; width: 248; height: 32
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.small
        }
    }

    Picture {
        x: 10; y: -520; width: 600; height: 600
        source: "particles/glow"; tint: Theme.glow; opacity: 0.7
    }
    Picture { x: 130; y: -448; width: 360; height: 396; source: cityUi.souvenirPicture }
    Rows {
        x: 38; y: 28; across: true; spacing: 16; mirrored: Language.farsi
        Fact {
            icon: "star"; tone: popup.rarity.tone
            readonly property string made: Theme.grouped(cityUi.souvenirEditions)
            en: popup.rarity.en; fa: popup.rarity.fa; subEn: "Total editions: " + made
            subFa: "همهٔ نسخه‌ها: " + made
        }
        Fact {
            icon: "grow"; tone: Theme.turquoiseDeep
            en: "Up to " + cityUi.souvenirRarity + " × " + cityUi.souvenirRarity
            fa: "تا " + cityUi.souvenirRarity + " × " + cityUi.souvenirRarity; subEn: "cells in the city"
            subFa: "خانه در شهر"
        }
    }
    ActionButton {
        x: 60; y: 190; width: 500; height: 116
        icon: "shop"
        en: "I want one too"; fa: "من هم می‌خواهم"
        onClicked: cityUi.OnClickGetSouvenirs()
    }
}
