import QtQuick
import Tavirel

// Donates tickets to the clan.
PopupFrame {
    id: popup
    readonly property var kinds: ["", "duels", "donations", "score", "shelter", "special"]
    en: "For the clan"; fa: "برای اکیپ"
    panelHeight: 720; tone: Theme.turquoise

    component Key: ActionButton {
        width: 110; height: 104
        face: Theme.turquoise; ink: Theme.ivory; repeats: true
    }

    Picture {
        x: 110; y: -70; width: 400; height: 400
        source: "particles/glow"; tint: Theme.glow; opacity: 0.6
    }
    Picture {
        x: 235; y: 14; width: 150; height: 150
        source: clanShop.donateGoal > 0 ? "stones/" + popup.kinds[clanShop.donateGoal] : "tokens/xp"
    }
    ProgressBar {
        x: 50; y: 176; width: 520; height: 34; light: true
        value: clanShop.needed > 0 ? (clanShop.collected + clanShop.donate) / clanShop.needed : 0
        count: Theme.grouped(clanShop.collected + clanShop.donate) + " / " + Theme.grouped(clanShop.needed)
    }
    Key {
        x: Theme.from(40, width, 620); y: 236
        icon: "minus"; usable: clanShop.donate > 0
        onClicked: clanShop.DecressDonate()
    }
    Key {
        x: Theme.from(470, width, 620); y: 236
        icon: "plus"; usable: clanShop.collected + clanShop.donate < clanShop.needed
        onClicked: clanShop.IncressDonate()
    }
    Plate {
        x: 164; y: 242; width: 292; height: 88
        radius: 28; color: "white"; edge: Theme.sandDeep; edgeWidth: 2
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter; y: 242; height: 88; spacing: 10
        Picture {
            anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52
            source: "tokens/ticket"
        }
        NumberLabel {
            height: 88
            text: Theme.grouped(clanShop.donate)
            alignment: Qt.AlignVCenter; color: Theme.ink; font: Theme.large
        }
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter; y: 362
        across: true; spacing: 12; mirrored: Language.farsi
        Repeater {
            model: [100, 1000, 10000]
            Tab {
                required property int modelData
                width: 160
                chosen: clanShop.donateBaseIncress === modelData
                en: "±" + Theme.grouped(modelData); fa: en
                onClicked: clanShop.SetDoanteX(modelData)
            }
        }
    }
    Caption {
        // a larger amount, doubled, would exceed the goal
        readonly property int most: Math.floor((clanShop.needed - clanShop.collected) / 2)
        readonly property bool fits: clanShop.donate <= most
        active: clanShop.boosted && most > 0
        x: 40; y: 436; width: 540; height: 38
        en: fits ? "Everything counts double right now!"
            : "More than " + Theme.grouped(most) + " count only once"
        fa: fits ? "الان همه چیز دوبرابر حساب می‌شود!"
            : "بیشتر از " + Theme.grouped(most) + " بلیت فقط یک بار حساب می‌شود"
        color: Theme.felt; maxLines: 1; shrinks: true; font: Theme.label
    }
    ActionButton {
        x: 130; y: 484; width: 360; height: 110
        usable: clanShop.donate > 0
        en: "Give"; fa: "هدیه کن"
        onClicked: clanShop.DonateClan()
    }
}
