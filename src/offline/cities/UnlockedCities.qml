import QtQuick
import Tavirel

// Appears when a level has unlocked new cities.
UnlockMapHelper {
    id: helper
    anchors.fill: parent
    unlockPanel: panel
    unlockItem: Component {
        UnlockItem {
            width: 548; height: 150
            titleEn: english
            titleFa: persian
            icon: picture
            component Name: Caption {
                x: Theme.from(210, 320, 548); width: 320; height: 150
                alignment: Qt.AlignCenter; maxLines: 1; shrinks: true; color: Theme.ink; font: Theme.large
            }
            Plate { anchors.fill: parent; radius: 32; color: Theme.sand }
            Picture { id: picture; x: Theme.from(10, width, 548); y: 10; width: 180; height: 130 }
            Name { id: english; visible: !Language.farsi }
            Name { id: persian; visible: Language.farsi }
        }
    }

    LazyScreen {
        id: panel
        PopupFrame {
            Component.onCompleted: { helper.unlockContent = rows; helper.unlockLevelText = level }
            en: "Level " + level.text; fa: "سطح " + level.text
            tone: Theme.turquoiseDeep
            opacity: helper.leaving ? 0 : 1
            Behavior on opacity { NumberAnimation { duration: 250 } }
            panelHeight: 108 + 90 + rows.height + 150
            Caption {
                x: 42; y: 18; width: 548; height: 60
                en: "Now open to you"; fa: "حالا به رویت باز است"
                color: Theme.faded; font: Theme.row
            }
            Rows { id: rows; x: 42; y: 90; spacing: 12 }
            ActionButton {
                x: 42; y: rows.y + rows.height + 22; width: 548
                en: "Go there"; fa: "برویم"
                onClicked: helper.GoToUnlockMap()
            }
            NumberLabel { id: level; visible: false }
            Particles {
                x: parent.width / 2; y: -60
                autoPlay: true; source: "particles/confetti"; tint: Theme.saffron; burst: 40; rate: 0
                duration: 0.2; lifetime: 2; speed: 560; gravity: 460; size: 22
            }
        }
    }
}
