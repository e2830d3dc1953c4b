import QtQuick
import Tavirel

// A pack with several contents, including a new avatar for the player, and sometimes a new card back.
PackCell {
    id: cell

    component Part: Stat { active: !!label.text; ink: Theme.ivory; font: Theme.label }

    width: 680; height: 220

    Plate {
        anchors.fill: parent
        radius: 40; color: "#B5505F"; lower: "#64182C"; edge: Theme.blush; edgeWidth: 2; shadow: 14
    }
    Picture {
        x: Theme.from(-40, width, 680); y: -60; width: 360; height: 360
        source: "particles/glow"; tint: Theme.glow; opacity: 0.5
    }
    Picture { x: Theme.from(26, width, 680); y: 4; width: 200; height: 200; source: cell.picture }
    Caption {
        x: Theme.from(250, 400, 680); y: 10; width: 400; height: 46
        alignment: Theme.start | Qt.AlignVCenter
        en: cell.nameEn; fa: cell.nameFa
        maxLines: 1; font: Theme.heading
    }
    Rows {
        x: Theme.from(246, width, 680); y: 54; across: true; spacing: 10; mirrored: Language.farsi
        Part { icon: "coin"; label.text: cell.coins }
        Part { icon: "lucky"; label.text: cell.luckyCards }
        Part { icon: "crown"; label.text: cell.vipDays }
    }
    Caption {
        x: Theme.from(250, 400, 680); y: 92; width: 400; height: 35
        alignment: Theme.start | Qt.AlignVCenter
        en: cell.newAvatar && cell.newBackCard ? "with a new avatar and card back"
            : cell.newAvatar ? "with a new avatar"
            : cell.newBackCard ? "with a new card back"
            : ""
        fa: cell.newAvatar && cell.newBackCard ? "با یک چهره و پشت کارت تازه"
            : cell.newAvatar ? "با یک چهرهٔ تازه"
            : cell.newBackCard ? "با یک پشت کارت تازه"
            : ""
        color: Theme.soft; maxLines: 1; shrinks: true; font: Theme.small
    }
    PriceButton {
        x: Theme.from(250, width, 680); y: 136; width: 402; height: 74
        en: cell.priceEn; fa: cell.priceFa
        face: Theme.turquoise
        onClicked: cell.Shop()
    }
}
